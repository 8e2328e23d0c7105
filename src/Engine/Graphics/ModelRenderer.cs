using Farshot.Engine.Models;

namespace Farshot.Engine.Graphics;

/// <summary>Base of the model renderers: meshes with their colours and lighting.</summary>
public abstract class ModelRenderer : Drawable
{
    public IReadOnlyList<MeshData> Meshes { get; set; } = [];
    public Palette Palette { get; set; } = Palette.White;

    /// <summary>Multiplies all colours; its opacity fades the whole model.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Colour of the edges, for a short flash or as a highlight.</summary>
    public Color EdgeGlow { get; set; } = Color.Clear;

    /// <summary>Emitted light as a multiple of the model's colours: lamps, windows, magic.</summary>
    public float Glow { get; set; }

    /// <summary>Foliage: moved by the wind in proportion to the second texture coordinate, translucent and double-sided.</summary>
    public bool Sways { get; set; }

    public bool HasOutline { get; set; }
    public bool HasShadow { get; set; } = true;

    /// <summary>Part of the scenery, which hardly ever moves: its picture can be cached while the camera rests.</summary>
    public bool IsScenery { get; set; }

    /// <summary>The terrain. Its own shadow is hardly visible and the most expensive of all, so low quality tiers omit it.</summary>
    public bool IsGround { get; init; }
}
