/*
 * Switches the test settings of the advertising network and copies a snapshot of the advertising
 * state as JSON. The toggles write straight to NobraPreferences, while the status lines are fixed
 * texts that query nothing.
 */
using Farshot.Game.App.Ads;
using Farshot.Game.App.Sharing;
using Newtonsoft.Json;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the advertising network: its test switches, and the state of the screen that replaces its videos.</summary>
public sealed class NobraDebuggerScreen(NobraPreferences network, AdvertisementsManager videos, InterstitialPacing pacing, ClipboardWriter clipboard) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "NOBRA Debugger";
    public override int GetOrderIndex() => 0;

    public override void SetupScreen(Screen screen)
    {
        screen.Label("Status");
        screen.Label("NOBRA Initialized", "No");
        screen.Label("A screen of the game replaces the network's videos.");
        screen.Label("Debug Settings");
        screen.Toggle("Enable Test Ads", network.IsTestAdsEnabled, isOn => network.IsTestAdsEnabled = isOn);
        screen.Toggle("Enable Debug Mode", network.IsDebugModeEnabled, isOn => network.IsDebugModeEnabled = isOn);
        // The state is gathered when the button is pressed, so the copy includes toggles changed
        // since the page was drawn.
        screen.Button("Copy SDK Info", () => clipboard.Write(DescribeState()));
    }

    /// <summary>
    /// The names of the properties become the keys of the JSON, so renaming one of them changes the
    /// output. An Obstacle of null means that nothing holds interstitials back and is written as
    /// "ready".
    /// </summary>
    private string DescribeState() => JsonConvert.SerializeObject(new
    {
        Videos = $"{videos.Behaviour}",
        videos.IsRewardedAvailable,
        Interstitials = pacing.Obstacle ?? "ready",
        InterstitialsShown = pacing.GlobalShownInterstitialCount,
        network.IsTestAdsEnabled,
        network.IsDebugModeEnabled,
    }, Formatting.Indented);
}
