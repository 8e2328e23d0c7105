using Farshot.Game.Core;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>What brings points in each kind of tournament, and how many the best rival has in the end.</summary>
public sealed class ActionTournamentConfig
{
    public int MaxBotScore { get; set; }

    /// <summary>The kinds take turns in this order.</summary>
    public IReadOnlyList<TournamentConfig> Tournaments { get; set; } = [];

    public TournamentConfig? GetTournamentByType(ActionTournamentType type) =>
        Tournaments.FirstOrDefault(tournament => tournament.ActionTournamentType == type);
}

/// <summary>One kind of tournament.</summary>
public sealed class TournamentConfig
{
    public ActionTournamentType ActionTournamentType { get; set; }
    public IReadOnlyList<ArenaWinPrize> ArenaBonuses { get; set; } = [];
    public IReadOnlyList<ComboAction> ComboActions { get; set; } = [];

    /// <summary>How often a win brings the bonus of its arena, in percent.</summary>
    public int RandomRewardChance { get; set; } = 30;

    /// <summary>What a win in an arena may bring on top; 0 for nothing.</summary>
    public int GetArenaBonus(string arenaName) => ArenaBonuses.FirstOrDefault(bonus => bonus.ArenaName == arenaName)?.WinPrize ?? 0;

    [JsonObject(ItemRequired = Required.Always)]
    public sealed record ComboAction([property: JsonConverter(typeof(StringEnumConverter))] ActionFeat ActionFeat, int Reward);

    /// <param name="ArenaName">An arena of the ladder, or "Ranked" for the ring.</param>
    [JsonObject(ItemRequired = Required.Always)]
    public sealed record ArenaWinPrize(string ArenaName, int WinPrize);
}
