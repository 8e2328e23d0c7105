using Farshot.Game.Core;

namespace Farshot.Game.Match.Ladder;

/// <summary>What an arena asks for and what it gives, by the matches that the player has won in it; and its strongest opponents.</summary>
public sealed record TournamentData
{
    /// <summary>With what the next match may be fought; any weapon that the player has where nothing is said.</summary>
    public IReadOnlyDictionary<int, IReadOnlyList<EquipmentSlotType>> WeaponTypeOnSpecificWinsCount { get; init; } =
        new Dictionary<int, IReadOnlyList<EquipmentSlotType>>();

    /// <summary>What the next win gives besides money.</summary>
    public IReadOnlyDictionary<int, IReadOnlyList<ItemRewardData?>> SpecificRewardOnWinCount { get; init; } =
        new Dictionary<int, IReadOnlyList<ItemRewardData?>>();

    /// <summary>Now and then somebody much stronger waits: in so many of a hundred matches, and at the latest after so many without.</summary>
    public int SmurfChance { get; init; } = 10;
    public int MaxGamesWithoutSmurf { get; init; } = 12;

    // So many matches there is none: after the last one, and at the beginning.
    public int AfterSmurfProtectedAmount { get; init; } = 4;
    public int StartProtectedAmount { get; init; } = 3;

    /// <summary>Who that may be, by their ids among the opponents.</summary>
    public IReadOnlyList<string> SmurfEnemies { get; init; } = [];

    /// <summary>How often opponents who follow the player's luck hit at most, in per cent.</summary>
    public int HitChanceLimit { get; init => field = Math.Clamp(value, 0, 100); } = 60;
}
