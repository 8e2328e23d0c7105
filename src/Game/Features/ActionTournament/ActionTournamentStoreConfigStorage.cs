using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.ActionTournament;

/// <summary>The versions of the costumes' prices, and those that come with the game.</summary>
public sealed class ActionTournamentStoreConfigStorage : RemoteConfigsStorage<ActionTournamentStoreConfig>
{
    private static readonly string BuiltIn = JsonConvert.SerializeObject(new ActionTournamentStoreConfig
    {
        PointsExchange = new(PointsAmount: 200, CurrencyAmount: 1, MaxUnlockAmount: 5),
        Costumes =
        [
            Build(CostumeName.AcademyStar, "AcademyStar", "AcademyStarPatch"),
            Build(CostumeName.Valkyrie, "Valkyrie", "ValkyrieCrown"),
            Build(CostumeName.Frost, "Velisse", "VelisseCrown"),
            Build(CostumeName.MoonWarden, "MoonWarden", "MoonWardenCrown"),
        ],
    });

    protected override string FallbackConfig => BuiltIn;

    private static StoreCostumeConfig Build(CostumeName costume, string items, string headwear) => new($"{costume}",
    [
        new($"{items}Axe", 5, 5), new($"{items}Bow", 5, 5), new($"{items}Spear", 5, 5), new($"{items}Uniform", 6, 6), new(headwear, 6, 6),
    ]);
}
