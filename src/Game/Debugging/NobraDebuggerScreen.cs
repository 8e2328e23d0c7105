using Farshot.Game.App.Ads;

namespace Farshot.Game.Debugging;

/// <summary>The test switches of the advertising network.</summary>
public sealed class NobraDebuggerScreen(NobraSdk network) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "NOBRA Debugger";
    public override int GetOrderIndex() => 0;

    public override void SetupScreen(Screen screen)
    {
        screen.Toggle("Enable Test Ads", network.IsTestAdsEnabled, isOn => network.IsTestAdsEnabled = isOn);
        screen.Toggle("Enable Debug Mode", network.IsDebugModeEnabled, isOn => network.IsDebugModeEnabled = isOn);
    }
}
