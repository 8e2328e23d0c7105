using Farshot.Engine.Assets;
using Farshot.Engine.Storage;
using Newtonsoft.Json;

namespace Farshot.Game.Config.Playtests;

/// <summary>Puts testers into the cohorts and segments that they want to see. Settings are read once, so it counts from the next start on.</summary>
public sealed class DebugQWManager
{
    private const string Key = "DebugQWConfiguration";

    private readonly Preferences preferences;
    private readonly Lists lists = JsonConvert.DeserializeObject<Lists>(File.ReadAllText(AssetFolder.PathOf("data/playtests.json")))!;

    public DebugQWManager(Preferences preferences)
    {
        this.preferences = preferences;
        Current = Resolve(Enrollment);
    }

    /// <summary>What counts in this run.</summary>
    public QWJsonResolveResult Current { get; }

    /// <summary>What was chosen last, as a text for <see cref="Apply"/>.</summary>
    public string Enrollment => preferences.Get(Key, null) ?? QWJsonEnrollment.BuildJson(new());

    /// <summary>The settings of this run's cohorts and segments.</summary>
    public IEnumerable<string> Folders =>
        Current.ResolvedCohorts.Select(static one => one.Cohort.Id).Concat(Current.ResolvedSegments.Select(static segment => segment.Id))
        .Select(static id => AssetFolder.PathOf($"settings/playtests/{id}")).Where(Directory.Exists);

    /// <summary>Chooses what a text names, and nothing else. One that makes no sense changes nothing.</summary>
    public QWJsonResolveResult Apply(string json)
    {
        var chosen = Resolve(json);
        if (chosen.ParseError is null) preferences.Set(Key, QWJsonEnrollment.BuildJson(chosen));
        return chosen;
    }

    private QWJsonResolveResult Resolve(string json) => QWJsonEnrollment.Resolve(json, lists.AbTests, lists.Segments);

    private sealed record Lists(IReadOnlyList<ABTest> AbTests, IReadOnlyList<Segment> Segments);
}
