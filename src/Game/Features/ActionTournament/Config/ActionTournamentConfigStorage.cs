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
        MaxBotScore = 6000,
        Tournaments =
        [
            Build(ActionTournamentType.DamageDealer, new(ActionFeat.DamageDealer, 12), new(ActionFeat.Assassination, 15), new(ActionFeat.SkullCrusher, 18)),
            Build(ActionTournamentType.BullseyeBlitz, new(ActionFeat.PrecisionStrike, 12), new(ActionFeat.Bullseye, 15), new(ActionFeat.DoubleHeadshot, 18)),
        ],
    });

    protected override string FallbackConfig => BuiltIn;

    private static TournamentConfig Build(ActionTournamentType type, params IReadOnlyList<TournamentConfig.ComboAction> feats) =>
        new() { ActionTournamentType = type, ArenaBonuses = Arenas, ComboActions = feats, RandomRewardChance = 50 };
}
