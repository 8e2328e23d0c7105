using Farshot.Game.Config.Remote;

namespace Farshot.Game.Features.WorldClash.Config;

/// <summary>Served settings of the weekly missions and their rewards.</summary>
public sealed record WorldClashMissionRewardsConfig
{
    public IReadOnlyList<MissionData> Missions { get; init; } = [];
}

public sealed class WorldClashMissionRewardsConfigsStorage : RemoteConfigsStorage<WorldClashMissionRewardsConfig>
{
    protected override string FallbackConfig => """
        {
          "Missions": [
            { "Type": "HighScore", "Value": 1, "Rewards": [{ "_itemId": "Gems", "_amount": 250 }, { "_itemId": "Super Chest", "_amount": 1 }] },
            { "Type": "HighScore", "Value": 10, "Rewards": [{ "_itemId": "Gems", "_amount": 125 }, { "_itemId": "Gold Chest", "_amount": 1 }] },
            { "Type": "HighScore", "Value": 25, "Rewards": [{ "_itemId": "Money", "_formula": "{clc}*10" }, { "_itemId": "Gold Chest", "_amount": 1 }] },
            { "Type": "HighScore", "Value": 50, "Rewards": [{ "_itemId": "Money", "_formula": "{clc}*6" }, { "_itemId": "Silver Chest", "_amount": 1 }] },
            { "Type": "AllBoosters", "Value": 300000, "Rewards": [{ "_itemId": "Money", "_formula": "{clc}*3" }, { "_itemId": "Silver Chest", "_amount": 1 }] },
            { "Type": "AllBoosters", "Value": 800000, "Rewards": [{ "_itemId": "Money", "_formula": "{clc}*6" }, { "_itemId": "Silver Chest", "_amount": 1 }] },
            { "Type": "AllBoosters", "Value": 1500000, "Rewards": [{ "_itemId": "Gems", "_amount": 50 }, { "_itemId": "Gold Chest", "_amount": 1 }] },
            { "Type": "SingleBooster", "Value": 250000, "Rewards": [{ "_itemId": "Money", "_formula": "{clc}*3" }, { "_itemId": "Silver Chest", "_amount": 1 }] },
            { "Type": "SingleBooster", "Value": 600000, "Rewards": [{ "_itemId": "Gems", "_amount": 25 }, { "_itemId": "Silver Chest", "_amount": 1 }] }
          ]
        }
        """;
}
