using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Tells everybody, and the report, that a match has begun.</summary>
public sealed class AnalyticLevelStartBehaviour : InstantBehaviour
{
    [Inject] private readonly ILevelAnalytics analytics = null!;
    [Inject] private readonly TournamentsManager ladder = null!;
    [Inject] private readonly GameplayManager games = null!;

    protected override void Execute()
    {
        games.HandleGameStarted();
        analytics.StartLevel(NameOf(ladder));
    }

    /// <summary>The arena, and how many matches the player has won there.</summary>
    internal static string NameOf(TournamentsManager ladder) =>
        string.Create(CultureInfo.InvariantCulture, $"{ladder.SelectedTournamentId} {ladder.SelectedTournamentInfo.WonLevelsCount}");
}
