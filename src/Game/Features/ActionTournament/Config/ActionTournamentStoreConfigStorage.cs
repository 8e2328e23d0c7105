using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament.Config;

/// <summary>Versions of the store's settings, with the built-in one.</summary>
public sealed class ActionTournamentStoreConfigStorage : RemoteConfigsStorage<ActionTournamentStoreConfig>
{
    private static readonly string BuiltIn = JsonConvert.SerializeObject(new ActionTournamentStoreConfig
    {
        PointsExchange = new(PointsAmount: 200, CurrencyAmount: 1, MaxUnlockAmount: 5),
        Costumes =
        [
            .. ActionTournamentCostumes.All.Select(static costume => new StoreCostumeConfig($"{costume.Costume}",
            [
                .. new[] { costume.AxeId, costume.BowId, costume.SpearId }.Select(static weapon => Part(weapon, 5)),
                .. new[] { costume.UniformId, costume.GlassesId }.Select(static clothes => Part(clothes, 6)),
            ])),
        ],
    });

    protected override string FallbackConfig => BuiltIn;

    private static StoreCostumeItemConfig Part(string item, int shards) => new(item, UnlockPrice: shards, BuyPrice: shards);
}
