using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Projectiles;

/// <summary>What is seen and heard of a projectile besides itself.</summary>
public sealed class ProjectileEffects : Component
{
    [Inject] private readonly Mixer mixer = null!;

    private Voice? flight;
    private (float Seconds, float Width)? trailBase;

    /// <summary>The beginning of its sounds' keys: "bow" flies with bow_flight and strikes with bow_hit_wood.</summary>
    public string Sounds { get; set; } = "";

    public Trail? Trail { get; set; }

    public void StartFlight()
    {
        Trail?.IsEmitting = true;
        Play("shot");
        flight = Play("flight");
    }

    /// <summary>What hangs in the air fades by itself.</summary>
    public void EndFlight()
    {
        Trail?.IsEmitting = false;
        flight?.Stop();
        flight = null;
    }

    /// <summary>Plays one of the projectile's sounds where it is: "hit_wood".</summary>
    public Voice? Play(string sound) => Sounds.Length > 0 ? mixer.Play($"{Sounds}_{sound}", Transform) : null;

    /// <summary>Gives the trail another length and width than it was made with.</summary>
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
