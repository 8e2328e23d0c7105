using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Events;

/// <summary>What an event is about, in a few steps, against how many others, and when it begins or ends.</summary>
public abstract class EventLessonScreen : AwaitableScreen
{
    public IReadOnlyList<Button> CloseButtons { get; private set; } = [];

    /// <summary>The step that tells how many others take part.</summary>
    public Translator Rivals { get; private set; } = null!;

    /// <summary>When the event starts or ends, or how many wins open it.</summary>
    public Label Status { get; private set; } = null!;

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.OnPointerClick += Close;
    }

    /// <param name="steps">A <see cref="HowTo"/>.</param>
    /// <param name="rivals">The number of the step that tells how many others take part.</param>
    /// <param name="behind">What is seen behind the steps.</param>
    protected SceneObject BuildPage(SceneObject steps, int rivals, SceneObject ribbon, params ReadOnlySpan<SceneObject> behind)
    {
        var status = Counters.Pill(SignIcons.Clock, "", 62);
        status.Require<Placement>().Hang(0.5f, 1, 0, -182);
        var close = Buttons.Close();
        var next = Buttons.AtFoot("Match.Next");
        CloseButtons = [close.Require<Button>(), next.Require<Button>()];
        Rivals = steps.Find($"Step {rivals}/Text")!.Require<Translator>();
        Status = status.Find("Text")!.Require<Label>();
        return Panels.Page(this, [.. behind, steps, ribbon, status, close, next]);
    }
}
