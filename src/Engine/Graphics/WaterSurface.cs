namespace Farshot.Engine.Graphics;

/// <summary>Draws meshes as water: waves that run with the wind, the sky in them, and the sun's glitter.</summary>
public sealed class WaterSurface : ModelRenderer;
