using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>Lets the images of a reward burst apart and fly to a target. Each flight begins where the images were authored.</summary>
public sealed class MoveImagesEffectController : Component
{
    private const float BurstDuration = 0.3f; // seconds
    private const float MoveDuration = 0.5f;

    private readonly RandomSource scatter = new(1); // a picture of its own: it must not change who wins
    private List<(SceneObject Image, SceneObject Parent, System.Numerics.Vector3 Place)>? homes;

    /// <summary>Hidden but for the time of their flight.</summary>
    public List<SceneObject> Images { get; set; } = [];

    /// <summary>How far they burst along each axis, in canvas units.</summary>
    public float RangeMin { get; set; } = 40;
    public float RangeMax { get; set; } = 140;

    public Transform? MoveTarget { get; set; }

    /// <summary>The images fly under this parent, where nothing covers them.</summary>
    public SceneObject? NewParent { get; set; }

    public async Task Play()
    {
        if (MoveTarget is not { Object.IsDestroyed: false } target) return;
        homes ??= [.. Images.Select(static image => (image, image.Parent!, image.Transform.Position))];
        foreach (var (image, parent, place) in homes)
        {
            if (image.IsDestroyed || parent.IsDestroyed) continue;
            image.MoveTo(parent, keepWorldPlace: false);
            image.Transform.Position = place;
            if (NewParent.Live is { } cover) image.MoveTo(cover);
            image.Active = true;
            image.Transform.BurstAndFlyTo(target, new(Distance(), Distance()), BurstDuration, MoveDuration).Then(() => image.Active = false);
        }
        await Wait.Seconds(BurstDuration + MoveDuration);
    }

    private float Distance() => scatter.Range(RangeMin, RangeMax) * (scatter.Range(0, 2) == 0 ? 1 : -1);
}
