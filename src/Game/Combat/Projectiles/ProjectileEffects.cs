using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>Trail and sounds of a projectile.</summary>
public sealed class ProjectileEffects : Component
{
    [Inject] private readonly Mixer mixer = null!;

    private Voice? flight;
    private (float Seconds, float Width)? trailBase;

    /// <summary>Prefix of the sound keys: "bow" plays bow_flight and bow_hit_wood.</summary>
    public string Sounds { get; set; } = "";

    public Trail? Trail { get; set; }

    public void StartFlight()
    {
        Trail?.IsEmitting = true;
        Play("shot");
        flight = Play("flight");
    }

    /// <summary>Stops the sound and hides the trail.</summary>
    public void EndFlight()
    {
        Trail?.IsEmitting = false;
        Trail?.Clear();
        flight?.Stop();
        flight = null;
    }

    /// <summary>Plays a sound at the projectile, for instance "hit_wood".</summary>
    public Voice? Play(string sound) => Sounds.Length > 0 ? mixer.Play($"{Sounds}_{sound}", Transform) : null;

    /// <summary>Overrides the trail's duration and scales its width.</summary>
    public void ApplyTrailOverride(float seconds, float widthScale)
    {
        if (seconds <= 0 || Trail is null) return;
        trailBase ??= (Trail.Seconds, Trail.WidthScale);
        (Trail.Seconds, Trail.WidthScale) = (seconds, MathF.Max(widthScale, 0.01f) * trailBase.Value.Width);
    }

    public void RestoreTrail()
    {
        if (Trail is not null && trailBase is { } before) (Trail.Seconds, Trail.WidthScale) = before;
    }

    protected override void OnDisable() => EndFlight();
}
