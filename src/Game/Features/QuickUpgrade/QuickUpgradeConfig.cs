using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Features.QuickUpgrade;

/// <summary>The lobby's way to a stronger item with one click. With 0 videos or lessons there are none.</summary>
public sealed class QuickUpgradeConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.55.0.0";
    public override string BuiltInJsonText => """{"A":3,"B":5,"C":3,"D":1}""";

    /// <summary>When another item lies so many levels behind the one shown, it is shown instead.</summary>
    [JsonProperty("A")] public int LowestLevelItemPriorityStep { get; set; } = 3;

    /// <summary>Upgrades a day that a video pays for.</summary>
    [JsonProperty("B")] public int MaxRvCountPerDay { get; set; } = 5;

    /// <summary>After so many upgrades nobody points at the button any more.</summary>
    [JsonProperty("C")] public int TutorialMaxUpgrades { get; set; } = 3;

    /// <summary>So many matches a player must have fought before he finds it.</summary>
    [JsonProperty("D")] public int EnableQuickUpgradeAfterLevel { get; set; } = 1;
}
