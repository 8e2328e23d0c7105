using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;

namespace Farshot.Game.App.AgeGate;

/// <summary>
/// Provides the player's country and age range, for features that are restricted for minors in some countries. Both are served; by
/// default the country is the machine's region, and the player is an adult.
/// </summary>
public sealed class AgeRangeRequester(RemoteConfigsManager configs, SystemLanguage system, AgeRangeEventTracker tracker)
{
    public const int Adult = 18;
    private const string Brazil = "BR";

    private AgeRangeResult? scenario;
    private string? country;

    public Task<AgeRangeResult> RequestAgeRange18() => RequestAgeRange(Adult);

    /// <param name="ageGates">The relevant age limits: the answer only tells whether the player is below or above them.</param>
    public async Task<AgeRangeResult> RequestAgeRange(params IReadOnlyList<int> ageGates)
    {
        await Wait.NextFrame();
        var result = ageGates.Count == 0 ? AgeRangeResult.CreateError("InternalError", "Age gates array must not be null or empty") : scenario ?? Ask(ageGates);
        if (!result.IsSuccess) Log.Warning($"[AgeRangeRequester] RequestAgeRange failed: {result}");
        tracker.TrackAgeRangeEvaluated(result);
        return result;
    }

    /// <summary>Two capital letters; null when unknown.</summary>
    public string? RequestCountryCode()
    {
        var code = country ?? configs.Get<AgeRangeRemoteConfig>().CountryCode;
        return string.IsNullOrEmpty(code) ? system.Region : code.ToUpperInvariant();
    }

    public bool IsCountryBrazil() => RequestCountryCode() == Brazil;

    /// <summary>Debug override of the answer and the country until the next start.</summary>
    public void EnableTesting(int scenarioId, string? countryCode = null) =>
        (scenario, country) = (AgeRangeTestScenarios.All[Math.Clamp(scenarioId, 0, AgeRangeTestScenarios.All.Count - 1)], countryCode);

    public void DisableTesting() => (scenario, country) = (null, null);

    private AgeRangeResult Ask(IReadOnlyList<int> gates)
    {
        var config = configs.Get<AgeRangeRemoteConfig>();
        var lower = gates.Where(gate => gate <= config.LowerBound).DefaultIfEmpty(0).Max();
        int? upper = config.UpperBound is { } to && gates.Any(gate => gate > to) ? gates.Where(gate => gate > to).Min() - 1 : null;
        return new(new(lower, upper), "Declared");
    }
}
