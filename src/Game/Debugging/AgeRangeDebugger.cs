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
        screen.ButtonWithIntegerInput("Enable Testing Android (Scenario ID 0-14)", DefaultTestAge, id => Enable(id));
        screen.ButtonWithIntegerInput("The same in Brazil", DefaultTestAge, id => Enable(id, "BR"));
        screen.Button("Disable Testing Android", () =>
        {
            Log.Warning("RequestAgeRange DisableAgeRatingTestingAndroid");
            requester.DisableTesting();
        });
        screen.Button("Request Age Range", () => ShowAge(screen).Forget());
        screen.Button("Request Country Code", () => Show(screen, "RequestCountryCode result", $"RESULT: {requester.RequestCountryCode() ?? "unknown"}"));
        screen.Button("Check Country Code Is Brazil", () => Show(screen, "IsCountryBrazil result", $"RESULT: {requester.IsCountryBrazil()}"));
        screen.Label("", () => result);

        void Enable(int id, string? country = null)
        {
            var scenario = Math.Clamp(id, 0, AgeRangeTestScenarios.All.Count - 1);
            Log.Warning($"RequestAgeRange EnableAgeRatingTestingAndroid with test scenario ID {scenario}");
            requester.EnableTesting(scenario, country);
            Show(screen, "Android Testing Enabled", $"Test scenario enabled with scenario ID: {scenario}.\n"
                + "Check docs and/or AgeRangeTestScenarios for details about the possible test scenarios.");
        }
    }

    private async Task ShowAge(Screen screen)
    {
        var age = await requester.RequestAgeRange18();
        Log.Warning($"RequestAgeRange completed: FullResult = {age}");
        Show(screen, "RequestAgeRange18 result", $"RESULT: {age}");
    }

    private void Show(Screen screen, string title, string message)
    {
        result = $"{title}\n{message}";
        screen.RefreshWidgets();
    }
}
