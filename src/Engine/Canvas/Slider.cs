using System.Numerics;
using Farshot.Engine.Input;

namespace Farshot.Engine.Canvas;

/// <summary>Horizontal slider for a number.</summary>
public sealed class Slider : Component, IPressable, IDraggable
{
    public float Least { get; set; }
    public float Most { get; set; } = 1;

    /// <summary>Distance between the allowed values, counted from the least one; 0 allows all.</summary>
    public float Step { get; set; }

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, Least, Most);
            if (Step > 0) value = Math.Min(Most, Least + MathF.Round((value - Least) / Step) * Step);
            if (field == value) return;
            field = value;
            Show();
            Changed?.Invoke(value);
        }
    }

    /// <summary>The graphic whose filling shows the value.</summary>
    public Graphic? Bar { get; set; }

    /// <summary>The handle, moved to the value by its anchors.</summary>
    public Placement? Knob { get; set; }

    public event Action<float>? Changed;

    public void Press(in Pointer pointer) => Follow(pointer);
    public void Release(in Pointer pointer, bool isClick) { }
    public bool Follows(Vector2 way) => MathF.Abs(way.X) > MathF.Abs(way.Y);
    public void Drag(in Pointer pointer) => Follow(pointer);
    public void Drop(in Pointer pointer) { }

    protected override void OnEnable() => Show();

    private void Follow(in Pointer pointer)
    {
        var rect = Transform.Placement!.Rect;
        var place = Transform.ToLocalPoint(new(pointer.Position, 0));
        Value = Least + (place.X - rect.Left) / Math.Max(1, rect.Width) * (Most - Least);
    }

    private void Show()
    {
        var share = Most > Least ? (Value - Least) / (Most - Least) : 0;
        Bar.Live?.FillAmount = share;
        if (Knob.Live is { } knob) knob.AnchorMin = knob.AnchorMax = new(share, 0.5f);
    }
}
