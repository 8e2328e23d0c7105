using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.App.AgeGate;
using Farshot.Game.UI.Popups;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the age range: requests the player's age and country, or overrides them.</summary>
public sealed class AgeRangeDebugger(AgeRangeRequester requester, World world) : CustomDebugger
{
    private const int DefaultTestAge = 8;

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
        screen.Button("Request Age Range", () => ShowAge().Forget());
        screen.Button("Request Country Code", () => Show("RequestCountryCode result", $"RESULT: {requester.RequestCountryCode() ?? "unknown"}"));
        screen.Button("Check Country Code Is Brazil", () => Show("IsCountryBrazil result", $"RESULT: {requester.IsCountryBrazil()}"));

        void Enable(int id, string? country = null)
        {
            var scenario = Math.Clamp(id, 0, AgeRangeTestScenarios.All.Count - 1);
            Log.Warning($"RequestAgeRange EnableAgeRatingTestingAndroid with test scenario ID {scenario}");
            requester.EnableTesting(scenario, country);
            Show("Android Testing Enabled", $"Test scenario enabled with scenario ID: {scenario}.\n"
                + "Check docs and/or AgeRangeTestScenarios for details about the possible test scenarios.");
        }
    }

    private async Task ShowAge()
    {
        var age = await requester.RequestAgeRange18();
        Log.Warning($"RequestAgeRange completed: FullResult = {age}");
        Show("RequestAgeRange18 result", $"RESULT: {age}");
    }

    /// <summary>Shows an answer above the panel.</summary>
    private void Show(string title, string message)
    {
        var popup = MessagePopup.Build();
        popup.Require<MessagePopup>().SetContent(title, RichText.Plain(message));
        popup.Add(new CanvasLayer { Order = DebuggerCanvas.Order + 2 });
        world.Persistent.Children.Add(popup);
    }
}
