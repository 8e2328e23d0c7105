using Farshot.Engine;
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Effects;

/// <summary>
/// Flight animation for the images of a reward: they burst apart and fly to a target. Each flight begins at the image's original
/// place.
/// </summary>
public sealed class MoveImagesEffectController : Component
{
    private const float BurstDuration = 0.3f; // seconds
    private const float MoveDuration = 0.5f;

    private readonly RandomSource scatter = new(1); // a separate random source: an effect must not change results of matches
    private List<(SceneObject Image, SceneObject Parent, System.Numerics.Vector3 Place)>? homes;

    /// <summary>Only visible during their flight.</summary>
    public List<SceneObject> Images { get; set; } = [];

    /// <summary>Range of the burst distance on each axis, in canvas units.</summary>
    public float RangeMin { get; set; } = 40;
    public float RangeMax { get; set; } = 140;

    public Transform? MoveTarget { get; set; }

    /// <summary>Parent of the images during the flight, so that nothing covers them.</summary>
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
