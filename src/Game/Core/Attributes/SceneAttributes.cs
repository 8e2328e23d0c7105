using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Physics;

namespace Farshot.Game.Core.Attributes;

// References into the scene. Each may be empty, and what it leads to may be gone: ask for it with Live.

/// <summary>A part of the one that carries it: a copy of the owner finds its own.</summary>
public abstract class OwnPartAttribute<T> : ObjectAttribute<T> where T : class
{
    public override IAttribute CopyInstance() => (IAttribute)Activator.CreateInstance(GetType())!;
}

/// <summary>A place in the scene.</summary>
public class TransformAttribute : OwnPartAttribute<Transform>;

/// <summary>Where things that somebody makes are put.</summary>
public sealed class SpawnContainer : TransformAttribute;

/// <summary>What draws the owner.</summary>
public class RendererAttribute : OwnPartAttribute<ModelRenderer>;

/// <summary>What draws the owner, when he has a skeleton.</summary>
public sealed class SkinnedMeshRendererAttribute : RendererAttribute;

public sealed class ColliderAttribute : ObjectAttribute<Shape>;

public sealed class CollidersListAttribute : ObjectAttribute<IReadOnlyList<Shape>>;

public sealed class StageObjectAttribute : ObjectAttribute<SceneObject>;
