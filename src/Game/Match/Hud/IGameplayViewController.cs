using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Match.Feats;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Hud;

/// <summary>Has the screen over the duel.</summary>
public interface IGameplayViewController : IAimingScreen
{
    /// <summary>Puts the screen over the duel of two fighters, instead of one that may be there. Ends when it can be seen.</summary>
    Task Show(Context context, bool isTutorial = false);

    /// <summary>Takes the screen away. Does nothing when there is none.</summary>
    void Hide();

    /// <summary>Shows what feats have earned so far, or that this match has none.</summary>
    void SetActionFeatEarnedAmount(bool enabled, int moneyAmount);

    /// <summary>Celebrates the feats of one shot; the amounts go with them in order. Ends when they have been seen.</summary>
    Task ShowActionFeatRewards(IReadOnlyList<ActionFeatData> completedFeats, IReadOnlyList<int> cashRewards);

    /// <summary>Lets the screen tell what feats bring in the event that rewards them.</summary>
    /// <param name="currencyIcon">Of the event's points; null for the usual one.</param>
    void ConfigureActionIcon(IActionTournamentScoringModelReadOnly scoringModel, Picture? currencyIcon);

    /// <summary>Who fights.</summary>
    public sealed record Context(Player Player, Enemy Enemy);
}
