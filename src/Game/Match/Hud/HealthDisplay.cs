namespace Farshot.Game.Match.Hud;

/// <summary>Health as players read it.</summary>
public static class HealthDisplay
{
    /// <summary>A whole number. Whoever lives has at least 1.</summary>
    public static int ToDisplayHealth(float health) => health <= 0 ? 0 : Math.Max(1, (int)MathF.Round(health));
}
