using System.Globalization;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Match.Results;

/// <summary>Served settings of the <see cref="WinRvMultiplierBarView"/>, on which the player times the multiplier of a rewarded video.</summary>
public sealed record WinRvMultiplierBarRemoteConfig : BaseRemoteConfig
{
    private const float Narrowest = 0.01f;
    private const float Slowest = 0.05f;

    /// <summary>The multipliers from left to right, and the relative widths of their zones.</summary>
    public string? Multipliers { get; init; } = "1.5,2,3,4,3,2,1.5";
    public string? Widths { get; init; } = "2,2,1.5,0.6,1.5,2,2";

    /// <summary>How often the pointer crosses the bar in a second.</summary>
    public float PointerSpeed { get; init => field = float.IsFinite(value) ? Math.Max(value, Slowest) : Slowest; } = 1.1f;

    /// <summary>A zone of the bar: its multiplier, and its right end from 0 to 1.</summary>
    public readonly record struct Zone(float Multiplier, float End);

    /// <summary>Empty when the multipliers are invalid; the bar is then not shown. An invalid width counts as 1.</summary>
    public IReadOnlyList<Zone> ReadZones()
    {
        var widths = (Widths ?? "").Split(',');
        List<(float Multiplier, float Width)> places = [];
        foreach (var text in (Multipliers ?? "").Split(','))
        {
            if (Read(text) is not { } multiplier) return [];
            places.Add((Math.Max(multiplier, 1), places.Count < widths.Length && Read(widths[places.Count]) is { } width ? Math.Max(width, Narrowest) : 1));
        }
        var all = places.Sum(static place => place.Width);
        var end = 0f;
        return [.. places.Select((place, number) => new Zone(place.Multiplier, number == places.Count - 1 ? 1 : (end += place.Width) / all))];

        static float? Read(string text) =>
            float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;
    }
}
