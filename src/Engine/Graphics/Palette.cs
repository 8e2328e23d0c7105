using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>
/// The colours of a model: its corners name slots, not colours, so that another strip gives another season or another uniform.
/// Never changed; a figure that changes clothes gets a new one.
/// </summary>
public sealed class Palette
{
    public const int SlotCount = 32;

    /// <summary>Leaves a model with its baked colours alone.</summary>
    public static readonly Palette White = new();

    private readonly uint[] slots = new uint[SlotCount];

    /// <summary>Slots without a colour stay white.</summary>
    public Palette(params ReadOnlySpan<Color> colors)
    {
        Array.Fill(slots, Color.White.Packed);
        for (var i = 0; i < colors.Length; i++) slots[i] = colors[i].Packed;
    }

    /// <summary>Four bytes for each slot, red first.</summary>
    public ReadOnlySpan<uint> Slots => slots;

    public Color this[int slot] => Color.FromPacked(slots[slot]);

    /// <summary>The texture coordinate at which a corner finds a slot's colour.</summary>
    public static Vector2 PlaceOf(int slot) => new((slot + 0.5f) / SlotCount, 0.5f);
}
