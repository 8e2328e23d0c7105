/*
 * Shows the time scale of arrows and lets a tester override it. The override lies beside the
 * served value in GameplayRemoteConfig, so a reset just sets it to null. Both buttons end in Set,
 * which changes the config and rebuilds the page.
 */
using System.Globalization;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat;
using Farshot.Game.Config.Remote;

namespace Farshot.Game.Debugging;

/// <summary>Debug page that slows down projectiles.</summary>
public sealed class GameplayOptionsDebugger(RemoteConfigsManager configs) : CustomDebugger
{
    public override bool ReSetupScreenOnShown => true;
    public override string GetTitle() => "Gameplay Options";
    public override int GetOrderIndex() => DebuggerOrdering.GameplayOptions;
    public override Picture CreateSprite() => DebugIcons.GameplayOptions;

    public override void SetupScreen(Screen screen)
    {
        var settings = configs.Get<GameplayRemoteConfig>();
        var remote = settings.ArrowFlyTimeScale.ToString(CultureInfo.InvariantCulture);
        screen.Label("Arrow Speed (time scale)", settings.ArrowFlyTimeScaleOverride is { } forced
            ? string.Create(CultureInfo.InvariantCulture, $"Override: {forced} (remote: {remote})") : $"Using remote: {remote}");
        screen.ButtonWithInput("Set Arrow Speed", "time scale value", text =>
        {
            // "0.5" is accepted in every culture; "0", "-1" and "abc" are ignored without a
            // message.
            if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var scale) && scale > 0) Set(scale); // the time scale must not be 0
        });
        screen.Button("Reset to remote default", () => Set(null));

        void Set(float? scale)
        {
            // Replaces the config by a copy that differs only in the override, then rebuilds the
            // page because its label is a fixed string.
            configs.Change<GameplayRemoteConfig>(config => config with { ArrowFlyTimeScaleOverride = scale });
            screen.ReSetupScreen();
        }
    }
}
