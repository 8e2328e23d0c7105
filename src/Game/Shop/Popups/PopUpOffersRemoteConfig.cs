using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Newtonsoft.Json;

namespace Farshot.Game.Shop.Popups;

/// <summary>Served settings of automatic offer popups: which, when and how often.</summary>
public sealed record PopUpOffersRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.59.0.0";

    public override string BuiltInJsonText => """
        {
          "B": 999,
          "C": [0, 1, 2, 3],
          "D": {
            "PostRankedNoAds": { "AllowedTypes": 1 }, "WinMilestone": { "AllowedTypes": 3 },
            "AdsMilestone": { "AllowedTypes": 3 }, "InitialOffer": { "AllowedTypes": 3 }
          },
          "E": 3,
          "G": {
            "105fcff1-e6f0-4ddc-8656-db649629194c": { "a": true, "c": 1, "t": 1 },
            "90ae7e27-d4b5-4268-bf67-115d1dc009cb": { "a": true, "c": 1, "t": 1 },
            "450dee78-7c46-4005-9d63-58d3cd32afa5": { "a": true, "c": 1, "t": 1 },
            "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7": { "a": true, "c": 1, "t": 1 },
            "872fa3aa-bea6-47ad-a391-78cd6c848257": { "a": true, "c": 1, "t": 1 },
            "f43b96d6-ae68-4ef1-afca-1ccccf455850": { "a": true, "c": 1, "t": 1 },
            "b3afa9b4-3502-4697-b1a9-59d8c1bacd6c": { "a": true, "c": 1, "t": 1 },
            "bc9e9afb-8a56-4115-9593-9b2c404928f2": { "a": false, "c": 1, "t": 1 },
            "b5e7925a-77a6-43df-837f-3c278deb58ce": { "a": false, "c": 1, "t": 1 }
          },
          "H": 3,
          "I": [
            "105fcff1-e6f0-4ddc-8656-db649629194c", "90ae7e27-d4b5-4268-bf67-115d1dc009cb", "450dee78-7c46-4005-9d63-58d3cd32afa5",
            "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7", "b3afa9b4-3502-4697-b1a9-59d8c1bacd6c"
          ]
        }
        """;

    /// <summary>Offers after a number of ladder wins.</summary>
    [JsonProperty("A")]
    public IReadOnlyList<MilestoneEntry> GlobalWinThresholds { get; init; } =
    [
        new("105fcff1-e6f0-4ddc-8656-db649629194c", 3),
        new("90ae7e27-d4b5-4268-bf67-115d1dc009cb", 6),
        new("450dee78-7c46-4005-9d63-58d3cd32afa5", 8),
        new("856f8ee7-e94e-4a6a-a602-a24dbfe1fda7", 12),
        new("872fa3aa-bea6-47ad-a391-78cd6c848257", 16),
    ];

    [JsonProperty("B")] public int DisplayCap { get; init; } = 999;

    /// <summary>The order in which the queues are served.</summary>
    [JsonProperty("C")] public IReadOnlyList<Category> PriorityOrder { get; init; } = Enum.GetValues<Category>();

    [JsonProperty("D")]
    public IReadOnlyDictionary<Category, EntryPermissionMask> EntryPermissions { get; init; } =
        new Dictionary<Category, EntryPermissionMask>();

    /// <summary>An offer to remove advertisements pops up once in this many Ring Cups.</summary>
    [JsonProperty("E")] public int PostRankedNoAdsCadence { get; init; } = 3;

    /// <summary>Offers after a number of watched advertisements.</summary>
    [JsonProperty("F")]
    public IReadOnlyList<MilestoneEntry> GlobalAdsShownThresholds { get; init; } =
        [new("f43b96d6-ae68-4ef1-afca-1ccccf455850", 2), new("b3afa9b4-3502-4697-b1a9-59d8c1bacd6c", 6)];

    /// <summary>Overrides of the offers' own limits, by id.</summary>
    [JsonProperty("G")] public IReadOnlyDictionary<string, RetriggerOverride> RetriggerOverrides { get; init; } = new Dictionary<string, RetriggerOverride>();

    /// <summary>The number of matches played, not won, before the first of <see cref="InitialOfferIds"/>.</summary>
    [JsonProperty("H")] public int WinsToShowInitialPopUp { get; init; }
    [JsonProperty("I")]
    public IReadOnlyList<string> InitialOfferIds { get; init; } =
    [
        "105fcff1-e6f0-4ddc-8656-db649629194c", "90ae7e27-d4b5-4268-bf67-115d1dc009cb", "450dee78-7c46-4005-9d63-58d3cd32afa5",
        "856f8ee7-e94e-4a6a-a602-a24dbfe1fda7", "b3afa9b4-3502-4697-b1a9-59d8c1bacd6c",
    ];

    /// <summary>The maximum number of popups at one arrival in the lobby.</summary>
    [JsonIgnore] public int ClampedDisplayCap => Math.Max(1, DisplayCap);

    /// <summary>The ways into the lobby after which offers of a category may pop up.</summary>
    public LobbyEntryType GetPermissions(Category category) =>
        EntryPermissions.TryGetValue(category, out var permission) ? permission.AllowedTypes : category switch
        {
            Category.PostRankedNoAds => LobbyEntryType.MatchReturn,
            Category.WinMilestone or Category.AdsMilestone or Category.InitialOffer => LobbyEntryType.MatchReturn | LobbyEntryType.Launch,
            _ => LobbyEntryType.None,
        };

    public sealed record MilestoneEntry([property: JsonProperty("o")] string OfferId, [property: JsonProperty("t")] int Threshold);

    /// <summary>Null values keep those of the offer.</summary>
    public sealed record RetriggerOverride([property: JsonProperty("a")] bool? Active, [property: JsonProperty("c")] int? Count,
        [property: JsonProperty("t")] int? Threshold);
}
