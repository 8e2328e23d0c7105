using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Storage;

namespace Farshot.Game.App.Ads.Network;

/// <summary>History of the advertisements that the player has seen: in this session, in the previous one, and the first ones ever.</summary>
public sealed class NobraAdHistory(Preferences preferences, FrameTime time)
{
    private const int SessionCapacity = 20;
    private const string FirstKey = "first_ad_sessions_key";
    private const string PreviousKey = "prev_ad_session_key"; // written by each session for the next

    private readonly List<NobraAdData> session = [];
    private List<NobraAdData>? previous;
    private List<NobraAdData>? first;
    private readonly Dictionary<string, string> last = [];
    private readonly Dictionary<string, int> loads = [];
    private bool hasSkippedRewarded;

    public static string PlacementOf(AdFormat format) => format is AdFormat.Interstitial ? "fs" : "rv";

    public void HandleLoaded(AdFormat format, string id)
    {
        var placement = PlacementOf(format);
        last[placement] = id;
        loads[placement] = loads.GetValueOrDefault(placement) + 1;
        Record(new() { Id = id, Placement = placement, Date = Now });
    }

    public void HandleClosed(AdFormat format, TimeSpan duration, bool isRewarded)
    {
        var placement = PlacementOf(format);
        hasSkippedRewarded = format is AdFormat.RewardedAd && !isRewarded;
        preferences.Set(CountKey(placement), preferences.Get(CountKey(placement), 0) + 1);
        Record(new()
        {
            Id = last.GetValueOrDefault(placement, ""),
            Placement = placement,
            IsShown = true,
            Duration = (int)duration.TotalSeconds,
            IsSkipped = hasSkippedRewarded,
            Date = Now,
        });
    }

    public void AddTo(Dictionary<string, object> signals)
    {
        Load();
        foreach (var placement in new[] { "fs", "rv" })
        {
            signals[$"{placement}_load_index"] = loads.GetValueOrDefault(placement) + 1;
            signals[$"{placement}_count_since_install"] = preferences.Get(CountKey(placement), 0);
            if (last.TryGetValue(placement, out var id)) signals[$"nbr_{placement}_impression_id"] = id;
        }
        signals["count_req"] = loads.Values.Sum();
        signals["has_skip_prior_rv"] = hasSkippedRewarded ? 1 : 0;
        signals["last_x_session_desc"] = session;
        signals["prev_x_session_desc"] = previous!;
        signals["first_x_session_desc"] = first!;
    }

    private string Now => time.UtcNow.ToString("yyyy-MM-ddTHH:mm:ss.fffZ", CultureInfo.InvariantCulture);

    private static string CountKey(string placement) => $"{placement}_shown_count_key";

    private void Load()
    {
        previous ??= preferences.GetRecord<List<NobraAdData>>(PreviousKey, []);
        first ??= preferences.GetRecord<List<NobraAdData>>(FirstKey, []);
    }

    private void Record(NobraAdData ad)
    {
        Load();
        Merge(session, ad);
        if (session.Count > SessionCapacity) session.RemoveAt(0);
        preferences.SetRecord(PreviousKey, session);
        if (first!.Count >= SessionCapacity && !first.Exists(known => known.Id == ad.Id)) return; // the list of first advertisements is full
        Merge(first, ad);
        preferences.SetRecord(FirstKey, first);
    }

    private static void Merge(List<NobraAdData> list, NobraAdData ad)
    {
        var at = list.FindIndex(known => known.Id == ad.Id);
        if (at < 0) list.Add(ad);
        else list[at] = ad;
    }
}
