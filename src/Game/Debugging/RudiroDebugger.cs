/*
 * Shows the ring's difficulty and gives testers buttons that change attempts, tokens and the
 * progress reset. SetupScreen adds the widgets in display order, and their callbacks act directly
 * on the injected services. Typed text is parsed with the invariant culture, and input that fails
 * a check is dropped silently.
 */
using System.Globalization;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Debugging.Cheats;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Config;
using Farshot.Game.Items.Inventory;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the Ring Cup: attempts, tokens, and the time of their reset.</summary>
public sealed class RudiroDebugger(
    RankedManager ring, RingAttempts attempts, RingTokens tokens, RemoteConfigsManager configs, InventoryManager inventory) : CustomDebugger
{
    private const float MostHours = 100_000;

    public override string GetTitle() => "Rudiro";
    public override int GetOrderIndex() => DebuggerOrdering.Rudiro;
    public override Picture CreateSprite() => DebugIcons.Rudiro;

    public override void SetupScreen(Screen screen)
    {
        // These labels get finished strings, so RefreshWidgets writes the same text again; new
        // values appear when SetupScreen runs again.
        var difficulty = configs.Get<RudiroRemoteConfig>().DifficultySettings;
        screen.Label("Current power multiplier: ", $"{ring.Difficulty}");
        screen.Label("Round power increase: ", $"{difficulty.RoundPowerIncrease}");
        screen.Label("Event difficulty adjustment: ", $"{difficulty.EventDifficultyAdjustment}");
        screen.Button("Reset attempts", attempts.DebugResetStageAttempts);
        screen.Button("Reset RV refresh", attempts.DebugRefreshAttemptsAmount);
        screen.Button("Add 1 Rudiro token", () => inventory.RudiroTokensWallet.AddOrTake(1));
        screen.ButtonWithInput("Add Rudiro tokens", "Tokens count", text =>
        {
            // A sign is accepted, so "-5" passes minus five to AddOrTake, while "1,000" or "2.5"
            // does not parse.
            if (int.TryParse(text, CultureInfo.InvariantCulture, out var amount)) inventory.RudiroTokensWallet.AddOrTake(amount);
        }, static () => "0");
        screen.Label("Progress reset time left: ", $"{tokens.TimeToReset}");
        screen.ButtonWithInput("Make ring reset closer (hours)", "Hours", text =>
        {
            // NaN and infinity fail this comparison too, so TimeSpan.FromHours cannot throw.
            // Negative hours down to -100000 pass.
            if (float.TryParse(text, CultureInfo.InvariantCulture, out var hours) && Math.Abs(hours) <= MostHours)
                tokens.DebugMoveRudiroProgressResetCloser(TimeSpan.FromHours(hours));
        }, static () => "1");
        screen.Button("Force progress reset now", () =>
        {
            // Without an active reset, the press does nothing.
            if (tokens.IsResetOn) tokens.Reset();
        });
    }
}
