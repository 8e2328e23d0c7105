using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;

namespace Farshot.Game.Features.Onboarding;

/// <summary>Flow of the tutorial level for new players: shows the opponent, teaches aiming, and ends with a hit.</summary>
public sealed class TutorialController(
    TutorialManager tutorials, IAimingTutorial aiming, RemoteConfigsManager configs, InputManager input, AnalyticsManager analytics) : ITutorialIntroduction
{
    private Player? player;

    public void Begin(Player player, Enemy enemy)
    {
        this.player = player;
        Track("Tutorial_started");
        FinishWithVictory(enemy).Forget();
    }

    public void FinishFirstStep()
    {
        tutorials.CompleteTutorialStep(Lessons.FirstMatchSteps[0]);
        if (!configs.Get<AimingTutorialRemoteConfig>().IsEnabled) input.OnPointerDown += HandlePointerDown;
        else if (player.Live is { } learner) aiming.Activate(learner, learner.WhileAlive).Forget();
    }

    private void HandlePointerDown(InputData touch)
    {
        input.OnPointerDown -= HandlePointerDown;
        Track("Tutorial_aiming");
        tutorials.CompleteTutorialStep(Lessons.FirstMatchSteps[1]);
    }

    private async Task FinishWithVictory(Enemy enemy)
    {
        try { await Wait.Until(() => enemy.IsDead, enemy.WhileAlive); }
        catch (OperationCanceledException) { return; } // the player has left; the next start repeats the tutorial
        finally { input.OnPointerDown -= HandlePointerDown; }
        Track("Tutorial_hit");
        foreach (var step in Lessons.FirstMatchSteps) tutorials.CompleteTutorialStep(step);
        Track("Tutorial_finished");
    }

    private void Track(string step) => analytics.SendCustomEvent("Tutorial_funnel", ("step", step));
}
