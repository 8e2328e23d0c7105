using Farshot.Engine;

namespace Farshot.Game.Core.Attributes.Handlers;

/// <summary>Base of data bindings: a component that applies an attribute of an object to another component.</summary>
public abstract class AttributeHandler : Component
{
    /// <summary>The object whose attribute is followed.</summary>
    public IAttributable? Attributable { get; set; }

    public bool IsActive { get; private set; } = true;

    public virtual void Activate() => IsActive = true;
    public virtual void Deactivate() => IsActive = false;
}
