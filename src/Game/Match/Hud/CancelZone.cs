using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Match.Hud;

/// <summary>Drop zone that cancels an aimed shot. It is not a button, since the drag starts elsewhere and is released here.</summary>
public sealed class CancelZone : Component
{
    private const float Seconds = 0.1f;
    private const float HoverScale = 1.5f;

    public required Surface Plate { get; set; }

    public static SceneObject Build(Placement place)
    {
        Surface plate = new() { Skin = new DiscSkin(Tone.Dusk), IsHitTarget = false };
        return new("Cancel zone")
        {
            Active = false,
            Components = { place, plate, new CancelZone { Plate = plate } },
            Children = { Parts.Icon("Icon", SignIcons.Close, Placement.Sized(place.SizeDelta.X * 0.5f, place.SizeDelta.Y * 0.5f)) },
        };
    }

    /// <summary>The player is aiming: shows the zone.</summary>
    public void ShowDrawing() => Show(Tone.Dusk, 1);

    /// <summary>The pointer is over the zone: releasing it now cancels the shot.</summary>
    public void ShowReady() => Show(Tone.Red, HoverScale);

    public void Hide() => Object.Active = false;

    public bool Contains(Vector2 point)
    {
        if (!IsRunning) return false;
        var inside = Transform.ToLocalPoint(new(point, 0));
        return Object.Require<Placement>().Rect.Contains(new(inside.X, inside.Y));
    }

    private void Show(Tone tone, float scale)
    {
        Object.Active = true;
        Plate.Skin = new DiscSkin(tone);
        Transform.ScaleTo(scale, Seconds).With(Ease.OutBack).On(TweenClock.Unscaled);
    }
}
