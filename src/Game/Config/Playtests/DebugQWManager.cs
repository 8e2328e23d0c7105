using Farshot.Engine.Assets;
using Farshot.Engine.Storage;
using Newtonsoft.Json;

namespace Farshot.Game.Config.Playtests;

/// <summary>Enrolls a tester in chosen cohorts and segments. Settings are read once, so a change takes effect at the next start.</summary>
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

    /// <summary>The enrollment of this run.</summary>
    public QWJsonResolveResult Current { get; }

    /// <summary>The last chosen enrollment, as JSON for <see cref="Apply"/>.</summary>
    public string Enrollment => preferences.Get(Key, null) ?? QWJsonEnrollment.BuildJson(new());

    /// <summary>The settings folders of this run's cohorts and segments.</summary>
    public IEnumerable<string> Folders =>
        Current.ResolvedCohorts.Select(static one => one.Cohort.Id).Concat(Current.ResolvedSegments.Select(static segment => segment.Id))
        .Select(static id => AssetFolder.PathOf($"settings/playtests/{id}")).Where(Directory.Exists);

    /// <summary>Replaces the enrollment. Invalid JSON changes nothing.</summary>
    public QWJsonResolveResult Apply(string json)
    {
        var chosen = Resolve(json);
        if (chosen.ParseError is null) preferences.Set(Key, QWJsonEnrollment.BuildJson(chosen));
        return chosen;
    }

    private QWJsonResolveResult Resolve(string json) => QWJsonEnrollment.Resolve(json, lists.AbTests, lists.Segments);

    private sealed record Lists(IReadOnlyList<ABTest> AbTests, IReadOnlyList<Segment> Segments);
}
