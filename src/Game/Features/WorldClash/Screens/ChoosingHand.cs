using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Tutorial hand that alternately taps on both halves of the screen until the player chooses a team.</summary>
public sealed class ChoosingHand : Component
{
    private const float TapSeconds = 0.65f;
    private const float GlideSeconds = 1.5f;
    private const float Aside = 250; // distance from the middle of the screen

    public static SceneObject Build() => new("Hand")
    {
        Active = false,
        Components = { Placement.Around(0.5f, 1, Aside, -860, 190), new ChoosingHand() },
        Children = { Parts.Icon("Finger", SignIcons.Finger, Placement.Fill()) },
    };

    protected override void OnEnable()
    {
        var (place, finger) = (Object.Require<Placement>(), Object.Children[0].Transform);
        place.Position = place.Position with { X = Aside };
        Sequence way = new();
        foreach (var side in new[] { -Aside, Aside })
            way.Append(finger.ScaleTo(0.7f, TapSeconds).With(Ease.InOutSine)).Append(finger.ScaleTo(1, TapSeconds).With(Ease.InOutSine))
                .Append(place.MoveTo(new Vector2(side, place.Position.Y), GlideSeconds).With(Ease.InOutSine));
        way.Repeat().While(this);
    }
}
