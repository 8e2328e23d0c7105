using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Kit;

/// <summary>Full-screen fade that hides changes of the scene.</summary>
public sealed class Curtain : Component
{
    private const float Seconds = 0.2f;

    public static SceneObject Build() => new("Curtain")
    {
        Active = false,
        Components = { Placement.Fill(), new Group { Alpha = 0 }, new Surface { Skin = new FadeSkin(KitColors.Shade, KitColors.Shade) }, new Curtain() },
    };

    /// <summary>Fades to an opacity, and completes when that is done.</summary>
    /// <param name="alpha">1 to hide the scene, 0 to show it.</param>
    public async Task Cover(float alpha, float seconds = Seconds)
    {
        Object.Active = true;
        var night = Object.Require<Group>();
        if (seconds == 0) night.Alpha = alpha;
        else await night.FadeTo(alpha, seconds).On(TweenClock.Unscaled).While(this).Completion(WhileAlive);
        Object.Active = alpha > 0;
    }
}
