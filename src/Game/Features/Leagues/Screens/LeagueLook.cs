using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.Leagues.Screens;

/// <summary>Names, crests, colours and point format shared by the screens of the leagues.</summary>
public static class LeagueLook
{
    /// <summary>Bronze at dusk, silver under a clear sky, gold at sunset, platinum at night.</summary>
    private static readonly Tone[] Skies =
    [
        new(Color.Parse("#ffb078"), Color.Parse("#b0483c"), Color.Parse("#4c1c38")),
        new(Color.Parse("#7fd0ff"), Color.Parse("#2f6fd8"), Color.Parse("#1c2f80")),
        new(Color.Parse("#ffd964"), Color.Parse("#ee6a3c"), Color.Parse("#6c1c58")),
        new(Color.Parse("#b78cff"), Color.Parse("#5a2cc0"), Color.Parse("#1c1258")),
    ];

    public static Tone Of(int league) => Skies[Math.Clamp(league / 3, 0, Skies.Length - 1)];

    /// <summary>Leagues without a crest of their own use the first one.</summary>
    public static Picture CrestOf(int league)
    {
        if (IsKnown(league)) return LeagueIcons.All[league];
        Log.Error($"Unable to get rank icon for league index: {league}");
        return LeagueIcons.All[0];
    }

    /// <summary>The text key of a league's name; null for a league without one.</summary>
    public static string? NameOf(int league)
    {
        if (IsKnown(league)) return $"Leagues.Rank{league + 1}";
        Log.Error($"Unable to get exp rank name: {league}");
        return null;
    }

    /// <summary>Formats points with spaces between the thousands, and their icon.</summary>
    public static string Write(long points) => $"{TextUtility.FormatNumberThousands(points)}<size=30%> </size><size=125%>{InlineIcons.LeaguePoints}</size>";

    private static bool IsKnown(int league) => league >= 0 && league < LeagueIcons.All.Count;
}
