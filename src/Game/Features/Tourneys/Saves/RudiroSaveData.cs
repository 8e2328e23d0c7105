using Farshot.Game.Core.Saving;

namespace Farshot.Game.Features.Tourneys.Saves;

/// <summary>The saved roster of the Ring Cup: its ranking, drawn once. The members of a tourney are drawn anew each time.</summary>
public sealed class RudiroSaveData
{
    public List<RudiroBotData> Bots { get; set; } = [];
}

/// <summary>A rival of the roster.</summary>
/// <param name="Score">0 for a beginner.</param>
/// <param name="PlacementNumber">The place in the ranking of the ring, counted from 0.</param>
public sealed record RudiroBotData(int PersonId, int Score, int PlacementNumber);

public sealed class RudiroSaveDataManager(DatabaseManager database) : TypedSaveManager<RudiroSaveData>(database)
{
    protected override string Key => "Rudiro";
}
