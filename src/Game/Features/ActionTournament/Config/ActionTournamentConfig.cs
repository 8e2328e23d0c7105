using Farshot.Game.Core;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Served settings of the scoring in each tournament type, and of the best rival's final score.</summary>
public sealed record ActionTournamentConfig
{
    public int MaxBotScore { get; init; }

    /// <summary>The types alternate in this order.</summary>
    public IReadOnlyList<TournamentConfig> Tournaments { get; init; } = [];

    public TournamentConfig? GetTournamentByType(ActionTournamentType type) =>
        Tournaments.FirstOrDefault(tournament => tournament.ActionTournamentType == type);
}

/// <summary>Settings of one tournament type.</summary>
public sealed record TournamentConfig
{
    public ActionTournamentType ActionTournamentType { get; init; }
    public IReadOnlyList<ArenaWinPrize> ArenaBonuses { get; init; } = [];
    public IReadOnlyList<ComboAction> ComboActions { get; init; } = [];

    /// <summary>Chance of the arena's bonus after a win, in percent.</summary>
    public int RandomRewardChance { get; init; } = 30;

    /// <summary>Possible bonus for a win in an arena; 0 for none.</summary>
    public int GetArenaBonus(string arenaName) => ArenaBonuses.FirstOrDefault(bonus => bonus.ArenaName == arenaName)?.WinPrize ?? 0;

    [JsonObject(ItemRequired = Required.Always)]
    public sealed record ComboAction([property: JsonConverter(typeof(StringEnumConverter))] ActionFeat ActionFeat, int Reward);

    /// <param name="ArenaName">An arena of the ladder, or "Ranked" for ranked matches.</param>
    [JsonObject(ItemRequired = Required.Always)]
    public sealed record ArenaWinPrize(string ArenaName, int WinPrize);
}
