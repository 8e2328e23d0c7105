namespace Farshot.Engine.Graphics;

/// <summary>Draws meshes as water: waves that run with the wind, with reflections of the sky and the sun.</summary>
public sealed class WaterSurface : ModelRenderer;
