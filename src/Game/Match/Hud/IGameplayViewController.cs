using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Match.Feats;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Hud;

/// <summary>Controller of the duel's screen.</summary>
public interface IGameplayViewController : IAimingScreen
{
    /// <summary>Shows the screen for a duel of two fighters, in place of an earlier one. Completes when it is visible.</summary>
    Task Show(Context context, bool isTutorial = false);

    /// <summary>Closes the screen. Does nothing when there is none.</summary>
    void Hide();

    /// <summary>Shows the money that feats have earned so far, or hides it in a match without feats.</summary>
    void SetActionFeatEarnedAmount(bool enabled, int moneyAmount);

    /// <summary>Shows the feats of one shot with their money, in the same order. Completes when all have been shown.</summary>
    Task ShowActionFeatRewards(IReadOnlyList<ActionFeatData> completedFeats, IReadOnlyList<int> cashRewards);

    /// <summary>Enables the event points beside the feats.</summary>
    /// <param name="currencyIcon">The icon of the event's points; null for the default one.</param>
    void ConfigureActionIcon(IActionTournamentScoringModelReadOnly scoringModel, Picture? currencyIcon);

    /// <summary>The two fighters.</summary>
    public sealed record Context(Player Player, Enemy Enemy);
}
