using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

// References into the scene. Each may be null or lead to a destroyed object: read them through Live.

/// <summary>Reference to a part of the owner itself: in a clone it leads to the clone's part.</summary>
public abstract class OwnPartAttribute<T> : ObjectAttribute<T> where T : class
{
    public override IAttribute CopyInstance() => (IAttribute)Activator.CreateInstance(GetType())!;
}

/// <summary>Reference to a transform.</summary>
public class TransformAttribute : OwnPartAttribute<Transform>;
