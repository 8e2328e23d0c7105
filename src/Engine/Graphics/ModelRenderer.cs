using Farshot.Engine.Models;

namespace Farshot.Engine.Graphics;

/// <summary>What things and figures have in common: meshes, their colours, and how they meet the light.</summary>
public abstract class ModelRenderer : Drawable
{
    public IReadOnlyList<MeshData> Meshes { get; set; } = [];
    public Palette Palette { get; set; } = Palette.White;

    /// <summary>Multiplies every colour; its opacity fades the whole model.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Lights up the edges, for a blink or as long as something is marked.</summary>
    public Color EdgeGlow { get; set; } = Color.Clear;

    /// <summary>Shines by itself, this many times as bright as its colours: lamps, windows, magic.</summary>
    public float Glow { get; set; }

    /// <summary>Moved by the wind, as far as the second texture coordinate says, lit through, and seen from both sides.</summary>
    public bool Sways { get; set; }

    public bool HasOutline { get; set; }
    public bool HasShadow { get; set; } = true;

    /// <summary>The terrain. Its own shadow is hardly visible and the most expensive of all, so cheap tiers leave it out.</summary>
    public bool IsGround { get; init; }
}
