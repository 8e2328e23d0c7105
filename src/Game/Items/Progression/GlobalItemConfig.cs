using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Items.Progression;

/// <summary>Served settings of the items' stars.</summary>
public sealed record GlobalItemConfig : JsonRemoteConfig
{
    public override string BuiltInJsonText => """{"B":[1,1.14,1.31,1.51,1.74,2],"C":false,"D":[20,40,60,80,100,100]}""";
    public override string MinVersion => "0.55.0.0";

    /// <summary>Strength multiplier by number of stars, relative to an item without stars.</summary>
    [JsonProperty("B")]
    public IReadOnlyList<float> StarScalingMultiplier
    {
        get;
        init => field = value.All(static factor => factor is >= 0.5f and <= 100) ? value : throw new ArgumentOutOfRangeException(
            nameof(StarScalingMultiplier), string.Join(", ", value), "Stars multiply the strength of an item by 0.5 to 100.");
    } = [1, 1.14f, 1.31f, 1.51f, 1.74f, 2];

    [JsonProperty("C")] public bool IsLevelCapByStarsEnabled { get; init; }

    /// <summary>The highest level by number of stars.</summary>
    [JsonProperty("D")] public IReadOnlyList<int> LevelCapByStars { get; init; } = [20, 40, 60, 80, 100, 100];
}
