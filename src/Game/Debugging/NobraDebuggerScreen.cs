using Farshot.Game.App.Ads.Network;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the advertising network: its state, the reported data, and its test switches.</summary>
public sealed class NobraDebuggerScreen(NobraSdk network, NobraPublisherSignals signals) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "NOBRA Debugger";
    public override int GetOrderIndex() => 0;

    public override void SetupScreen(Screen screen)
    {
        screen.Label("NOBRA Initialized", () => network.IsSdkInitialized ? "Yes" : "No");
        screen.Toggle("Enable Test Ads", network.IsTestAdsEnabled, isOn => network.IsTestAdsEnabled = isOn);
        screen.Toggle("Enable Debug Mode", network.IsDebugModeEnabled, isOn => network.IsDebugModeEnabled = isOn);
        screen.Label("Signals", () => signals.LastCollectedSignals ?? "");
    }
}
