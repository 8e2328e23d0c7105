using System.Globalization;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Events.Segments;
using Farshot.Game.Features.Headshot.Config;
using Farshot.Game.Features.Headshot.Saves;

namespace Farshot.Game.Features.Headshot;

/// <summary>Provides the event's served settings, with the target and the prizes for this player's segment.</summary>
public sealed class HeadshotConfigsProvider(
    RemoteConfigsManager configs,
    Preferences preferences,
    HeadshotSaveDataManager save,
    IGameplayManager gameplay,
    ISegmentedSettingsProvider segments) : AbstractConfigsProvider(configs, preferences)
{
    public override IReadOnlyList<DebugCopy> DebugCopies { get; } =
    [
        new DebugCopy<HeadshotV2LocalConfig>("Debug_Hs_Local"),
        new DebugCopy<HeadshotV2RemoteConfig>("Debug_Hs_Remote"),
    ];

    public HeadshotV2RemoteConfig EventRemoteConfigV2 => ProvideRemoteConfigOrDefault<HeadshotV2RemoteConfig>();
    public HeadshotV2LocalConfig LocalConfigV2 => ProvideLocalConfig<HeadshotV2LocalConfig>();

    /// <summary>Target and prizes served for this player only; null when the table is used.</summary>
    public SegmentOverrideData? ServerOverride =>
        segments.GetSegmentOverrideData(SegmentedEventType.Headshot) is
        {
            Prize: [{ Prize: >= 1 and <= int.MaxValue }, ..],
            Effort: >= HeadshotLevelCorrelation.LeastTarget and <= HeadshotLevelCorrelation.HighestTarget
        } own ? own : null;

    /// <summary>Table row of the current climb, or else of the next one.</summary>
    public HeadshotLevelCorrelation TargetHeadshotCorrelation
    {
        get
        {
            var wins = save.SaveData.StartedLevel is > 0 and var started ? started : gameplay.GlobalGamesWon;
            var row = FindCorrelation(wins) ?? new();
            return ServerOverride is { } own
                ? row with { EventTarget = (int)own.Effort, PrizePool = own.Prize[0].Prize.ToString("F0", CultureInfo.InvariantCulture) } : row;
        }
    }

    /// <summary>Table row for a number of wins; null for none. Of rows with the same number, the last counts.</summary>
    public HeadshotLevelCorrelation? FindCorrelation(int wins)
    {
        var table = ProvideRemoteConfigVariant<HeadshotLevelSettingsRemoteConfig.Table, HeadshotLevelSettingsRemoteConfig>(
            EventRemoteConfigV2.LevelSettingsIndex);
        return table.HeadshotLevelCorrelations.Where(row => row.FromLevel <= wins).OrderBy(static row => row.FromLevel).LastOrDefault();
    }

    protected override string DebugKey => "Debug_Hs_Mode";
}
