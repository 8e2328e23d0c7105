using Farshot.Engine;
using Farshot.Game.App.AgeGate;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the age range: requests the player's age and country, or overrides them.</summary>
public sealed class AgeRangeDebugger(AgeRangeRequester requester) : CustomDebugger
{
    private const int DefaultTestAge = 8;

    private string result = "";

    public override string GetTitle() => "AgeRange";
    public override int GetOrderIndex() => DebuggerOrdering.AgeRange;

    public override void SetupScreen(Screen screen)
    {
        screen.ButtonWithIntegerInput("Enable Testing (Scenario ID 0-14)", DefaultTestAge, id => Enable(id));
        screen.ButtonWithIntegerInput("The same in Brazil", DefaultTestAge, id => Enable(id, "BR"));
        screen.Button("Disable Testing", () =>
        {
            Log.Warning("RequestAgeRange DisableAgeRatingTesting");
            requester.DisableTesting();
        });
        screen.Button("Request Age Range", () => ShowAge(screen).Forget());
        screen.Button("Request Country Code", () => Show(screen, requester.RequestCountryCode() ?? "unknown"));
        screen.Button("Check Country Code Is Brazil", () => Show(screen, $"{requester.IsCountryBrazil()}"));
        screen.Label("Result", () => result);

        void Enable(int id, string? country = null)
        {
            var scenario = Math.Clamp(id, 0, AgeRangeTestScenarios.All.Count - 1);
            Log.Warning($"RequestAgeRange EnableAgeRatingTesting with test scenario ID {scenario}");
            requester.EnableTesting(scenario, country);
            Show(screen, $"Test scenario enabled with scenario ID: {scenario}.");
        }
    }

    private async Task ShowAge(Screen screen)
    {
        var age = await requester.RequestAgeRange18();
        Log.Warning($"RequestAgeRange completed: FullResult = {age}");
        Show(screen, $"{age}");
    }

    private void Show(Screen screen, string text)
    {
        result = text;
        screen.RefreshWidgets();
    }
}
