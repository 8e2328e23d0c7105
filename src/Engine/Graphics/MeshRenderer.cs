namespace Farshot.Engine.Graphics;

/// <summary>Draws meshes where its object stands.</summary>
public sealed class MeshRenderer : ModelRenderer;
