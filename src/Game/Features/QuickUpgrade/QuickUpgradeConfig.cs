using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.QuickUpgrade;

/// <summary>Served settings of the lobby's upgrade button. 0 disables the videos or the lessons.</summary>
public sealed record QuickUpgradeConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";
    public override string BuiltInJsonText => """{"A":3,"B":5,"C":3,"D":1}""";

    /// <summary>An item that is this many levels behind the shown one replaces it.</summary>
    [JsonProperty("A")] public int LowestLevelItemPriorityStep { get; init; } = 3;

    /// <summary>Upgrades for a video per day.</summary>
    [JsonProperty("B")] public int MaxRvCountPerDay { get; init; } = 5;

    /// <summary>After this many upgrades the lesson no longer points at the button.</summary>
    [JsonProperty("C")] public int TutorialMaxUpgrades { get; init; } = 3;

    /// <summary>Matches before the button appears.</summary>
    [JsonProperty("D")] public int EnableQuickUpgradeAfterLevel { get; init; } = 1;
}
