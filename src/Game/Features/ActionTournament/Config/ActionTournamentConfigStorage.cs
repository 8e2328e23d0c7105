using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Versions of the scoring settings, with the built-in one.</summary>
public sealed class ActionTournamentConfigStorage : RemoteConfigsStorage<ActionTournamentConfig>
{
    private static readonly IReadOnlyList<TournamentConfig.ArenaWinPrize> Arenas =
    [
        new("MiamiTournament", 5), new("VermontTournament", 8), new("ChicagoTournament", 12), new("MojaveTournament", 15),
        new("AlaskaTournament", 18), new("HeavenTournament", 20), new(ActionTournamentScoringModel.RankedArenaName, 15),
    ];

    private static readonly string BuiltIn = JsonConvert.SerializeObject(new ActionTournamentConfig
    {
        MaxBotScore = TournamentScale.PointsOfBestRival,
        // Each type gives about TournamentScale.PointsOfWin: a won duel has one or two heavy hits, but a hit between the eyes only every second time.
        Tournaments =
        [
            Build(ActionTournamentType.DamageDealer, new(ActionFeat.DamageDealer, 7), new(ActionFeat.FlawlessKill, 25), new(ActionFeat.SkullCrusher, 30)),
            Build(ActionTournamentType.BullseyeBlitz, new(ActionFeat.PrecisionStrike, 5), new(ActionFeat.Bullseye, 25), new(ActionFeat.DoubleHeadshot, 25)),
        ],
    });

    protected override string FallbackConfig => BuiltIn;

    private static TournamentConfig Build(ActionTournamentType type, params IReadOnlyList<TournamentConfig.ComboAction> feats) =>
        new() { ActionTournamentType = type, ArenaBonuses = Arenas, ComboActions = feats, RandomRewardChance = 50 };
}
