using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>
/// Colour palette of a model. Vertices refer to slots instead of colours, so that another palette gives another season or uniform.
/// Immutable: a figure that changes clothes gets a new one.
/// </summary>
public sealed class Palette
{
    public const int SlotCount = 32;

    /// <summary>White in every slot: leaves the model's baked colours unchanged.</summary>
    public static readonly Palette White = new();

    private readonly uint[] slots = new uint[SlotCount];

    /// <summary>Slots without a colour stay white.</summary>
    public Palette(params ReadOnlySpan<Color> colors)
    {
        Array.Fill(slots, Color.White.Packed);
        for (var i = 0; i < colors.Length; i++) slots[i] = colors[i].Packed;
    }

    /// <summary>Four bytes per slot, red first.</summary>
    public ReadOnlySpan<uint> Slots => slots;

    public Color this[int slot] => Color.FromPacked(slots[slot]);

    /// <summary>The texture coordinate of a slot's colour.</summary>
    public static Vector2 PlaceOf(int slot) => new((slot + 0.5f) / SlotCount, 0.5f);
}
