namespace Farshot.Engine.Graphics;

/// <summary>Draws meshes at the transform of its object.</summary>
public sealed class MeshRenderer : ModelRenderer;
