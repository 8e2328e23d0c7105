using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Input;
using Farshot.Game.Menu;
using Farshot.Game.Quests.Tutorials;

namespace Farshot.Game.Features.Onboarding;

/// <summary>Highlights a menu element with a text of the trainer. It never blocks: a click on anything else works as usual and ends the lesson, as does Escape.</summary>
public sealed class TutorialStepLesson(SceneObject target, string text, string sequence) : ITutorialStepBehavior
{
    private const double SecondsToRise = 0.4;
    private const int Order = 200; // above the highlighted element
    private const string Trainer = "Lola";

    [Inject] private readonly World world = null!;
    [Inject] private readonly InputManager input = null!;
    [Inject] private readonly Keyboard keyboard = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly TutorialManager tutorials = null!;

    private SceneObject? lesson;

    public void Activate()
    {
        input.OnPointerDown += EndElsewhere;
        keyboard.Pressed += EndWithEscape;
        lesson = MenuLesson.Build();
        lesson.Components.Add(new CanvasLayer { Order = Order });
        target.GetOrAdd<ForegroundView>().SetForegroundState(true);
        Speak(lesson).Forget();
    }

    public void Deactivate()
    {
        input.OnPointerDown -= EndElsewhere;
        keyboard.Pressed -= EndWithEscape;
        target.Get<ForegroundView>()?.SetForegroundState(false);
        lesson?.Destroy();
        lesson = null;
    }

    private async Task Speak(SceneObject spoken)
    {
        await Wait.Seconds(SecondsToRise, Clock.Unscaled);
        if (spoken != lesson || target.IsDestroyed) return;
        world.Open(spoken);
        var view = spoken.Require<MenuLesson>();
        view.Show(Trainer, texts.GetTranslation(text), target.Require<Placement>());
        await view.Trainer.Show("rosa", "bow_idle", new(new("WoodenBowUncommon"), new("RelaxCargoGlassesUncommon"), new("RegularUniformUncommon")));
    }

    private void EndWithEscape(Key key)
    {
        if (key is Key.Escape) tutorials.CompleteSequence(sequence);
    }

    private void EndElsewhere(InputData touch)
    {
        for (var touched = touch.Interactable?.Object; touched is not null; touched = touched.Parent)
            if (touched == target) return;
        tutorials.CompleteSequence(sequence);
    }
}
