using Farshot.Engine;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;

namespace Farshot.Game.Core.Attributes;

// References into the scene. Each may be null or lead to a destroyed object: read them through Live.

/// <summary>Reference to a part of the owner itself, which another attribute never replaces: a copy is empty.</summary>
public abstract class OwnPartAttribute<T> : ObjectAttribute<T> where T : class
{
    public override void SetInstance(IAttribute? attribute) { }

    public override IAttribute CopyInstance() => (IAttribute)Activator.CreateInstance(GetType())!;
}

/// <summary>Reference to a transform.</summary>
public class TransformAttribute : OwnPartAttribute<Transform>;

/// <summary>Reference to the renderer of a model.</summary>
public sealed class RendererAttribute : OwnPartAttribute<ModelRenderer>;

/// <summary>The colours of a model.</summary>
public sealed class MaterialAttribute : ObjectAttribute<Palette>;

/// <summary>The meshes of a model. Only taking over another attribute's meshes raises the events.</summary>
public sealed class MeshAttribute : ObjectAttribute<IReadOnlyList<MeshData>>
{
    public override void SetValue(IReadOnlyList<MeshData>? value) => Value = value;
}
