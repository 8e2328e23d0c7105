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
        var difficulty = configs.Get<RudiroRemoteConfig>().DifficultySettings;
        screen.Label("Current power multiplier: ", () => $"{(ring.MatchIsRunning ? ring.PowerMultiplier : ring.Difficulty):0.###}");
        screen.Label("Round power increase: ", $"{difficulty.RoundPowerIncrease}");
        screen.Label("Event difficulty adjustment: ", $"{difficulty.EventDifficultyAdjustment}");
        screen.Label("Attempts: ", () => $"{attempts.Left} of {attempts.Most}, refills {attempts.RefillsLeft} of {attempts.MostRefills}");
        screen.ChangeButton("Reset attempts", attempts.DebugResetStageAttempts);
        screen.ChangeButton("Reset RV refresh", attempts.DebugRefreshAttemptsAmount);
        screen.Label("Tokens: ", () => $"{tokens.Count}");
        screen.ChangeButton("Add 1 Rudiro token", () => inventory.RudiroTokensWallet.AddOrTake(1));
        screen.ButtonWithIntegerInput("Add Rudiro tokens", 0, amount =>
        {
            inventory.RudiroTokensWallet.AddOrTake(amount);
            screen.RefreshWidgets();
        });
        screen.Label("Progress reset time left: ", () => tokens.IsResetOn ? $"{tokens.TimeToReset:c}" : "switched off");
        screen.ButtonWithInput("Make ring reset closer (hours)", "Hours", text =>
        {
            if (float.TryParse(text, CultureInfo.InvariantCulture, out var hours) && Math.Abs(hours) <= MostHours)
                tokens.DebugMoveRudiroProgressResetCloser(TimeSpan.FromHours(hours));
            screen.RefreshWidgets();
        }, static () => "1");
        screen.ChangeButton("Force progress reset now", () =>
        {
            if (tokens.IsResetOn) tokens.Reset();
        });
    }
}
