using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>The versions of the costumes' prices, and those that come with the game.</summary>
public sealed class ActionTournamentStoreConfigStorage : RemoteConfigsStorage<ActionTournamentStoreConfig>
{
    private static readonly string BuiltIn = JsonConvert.SerializeObject(new ActionTournamentStoreConfig
    {
        // Whoever keeps up with the best rival has 1500 points in two days: thirty shards, and a costume takes 27.
        PointsExchange = new(PointsAmount: 50, CurrencyAmount: 1, MaxUnlockAmount: 5),
        Costumes =
        [
            .. ActionTournamentCostumes.All.Select(static costume => new StoreCostumeConfig($"{costume.Costume}",
            [
                new(costume.AxeId, 5, 5), new(costume.BowId, 5, 5), new(costume.SpearId, 5, 5), new(costume.UniformId, 6, 6), new(costume.GlassesId, 6, 6),
            ])),
        ],
    });

    protected override string FallbackConfig => BuiltIn;
}
