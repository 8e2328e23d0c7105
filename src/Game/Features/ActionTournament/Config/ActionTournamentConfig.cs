using Farshot.Game.Core;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Served settings of the scoring in each tournament type, and of the best rival's final score.</summary>
public sealed class ActionTournamentConfig
{
    public int MaxBotScore { get; set; }

    /// <summary>The types alternate in this order.</summary>
    public IReadOnlyList<TournamentConfig> Tournaments { get; set; } = [];

    public TournamentConfig? GetTournamentByType(ActionTournamentType type) =>
        Tournaments.FirstOrDefault(tournament => tournament.ActionTournamentType == type);
}

/// <summary>Settings of one tournament type.</summary>
public sealed class TournamentConfig
{
    public ActionTournamentType ActionTournamentType { get; set; }
    public IReadOnlyList<ArenaWinPrize> ArenaBonuses { get; set; } = [];
    public IReadOnlyList<ComboAction> ComboActions { get; set; } = [];

    /// <summary>Chance of the arena's bonus after a win, in percent.</summary>
    public int RandomRewardChance { get; set; } = 30;

    /// <summary>Possible bonus for a win in an arena; 0 for none.</summary>
    public int GetArenaBonus(string arenaName) => ArenaBonuses.FirstOrDefault(bonus => bonus.ArenaName == arenaName)?.WinPrize ?? 0;

    [JsonObject(ItemRequired = Required.Always)]
    public sealed record ComboAction([property: JsonConverter(typeof(StringEnumConverter))] ActionFeat ActionFeat, int Reward);

    /// <param name="ArenaName">An arena of the ladder, or "Ranked" for ranked matches.</param>
    [JsonObject(ItemRequired = Required.Always)]
    public sealed record ArenaWinPrize(string ArenaName, int WinPrize);
}
