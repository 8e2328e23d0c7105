using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Publisher;
using Newtonsoft.Json;

namespace Farshot.Game.App.StartUp;

/// <summary>Metrics of the start: the checkpoints in seconds since the program began. Those not reached yet have the values of the previous start.</summary>
public sealed class LoadingMetrics(Preferences preferences, FrameTime time, AnalyticsManager analytics)
{
    private const string Key = "LoadingMetrics";

    private readonly Dictionary<string, float> checkpoints = Load(preferences);
    private double lastRecordTime;

    public IReadOnlyDictionary<string, float> Checkpoints => checkpoints;

    public void Record(string step)
    {
        var now = time.Real;
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"[LoadingMetrics] {step}  Δ{now - lastRecordTime:F3}s  Σ{now:F3}s"));
        checkpoints[step] = (float)now;
        lastRecordTime = now;
    }

    public void SaveAndSend(bool isFirstSession)
    {
        preferences.Set(Key, JsonConvert.SerializeObject(checkpoints));
        analytics.SendCustomEvent(Key, [.. checkpoints.Select(static step => (step.Key, (object)step.Value)), ("isFirstSession", isFirstSession)]);
    }

    private static Dictionary<string, float> Load(Preferences preferences)
    {
        try { return JsonConvert.DeserializeObject<Dictionary<string, float>>(preferences.Get(Key, "{}")!) ?? []; }
        catch (JsonException) { return []; } // only metrics of the previous start are lost
    }
}
