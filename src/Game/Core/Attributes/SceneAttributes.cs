using Farshot.Engine;

namespace Farshot.Game.Core.Attributes;

// References into the scene. Each may be empty, and what it leads to may be gone: ask for it with Live.

/// <summary>A part of the one that carries it: a copy of the owner finds its own.</summary>
public abstract class OwnPartAttribute<T> : ObjectAttribute<T> where T : class
{
    public override IAttribute CopyInstance() => (IAttribute)Activator.CreateInstance(GetType())!;
}

/// <summary>A place in the scene.</summary>
public class TransformAttribute : OwnPartAttribute<Transform>;
