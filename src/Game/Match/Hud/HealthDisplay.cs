namespace Farshot.Game.Match.Hud;

/// <summary>Formatting of health for display.</summary>
public static class HealthDisplay
{
    /// <summary>Rounded to a whole number; at least 1 for a living fighter.</summary>
    public static string ToDisplayHealth(float health) => $"{(health <= 0 ? 0 : Math.Max(1, (int)MathF.Round(health)))}";
}
