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
        screen.ButtonWithIntegerInput("Enable Testing (Scenario ID 0-14)", DefaultTestAge, id => requester.EnableTesting(id));
        screen.ButtonWithIntegerInput("The same in Brazil", DefaultTestAge, id => requester.EnableTesting(id, "BR"));
        screen.Button("Disable Testing", requester.DisableTesting);
        screen.Button("Request Age Range", () => ShowAge(screen).Forget());
        screen.Button("Request Country Code", () => Show(screen, requester.RequestCountryCode() ?? "unknown"));
        screen.Button("Check Country Code Is Brazil", () => Show(screen, $"{requester.IsCountryBrazil()}"));
        screen.Label("Result", () => result);
    }

    private async Task ShowAge(Screen screen) => Show(screen, $"{await requester.RequestAgeRange18()}");

    private void Show(Screen screen, string text)
    {
        result = text;
        screen.RefreshWidgets();
    }
}
