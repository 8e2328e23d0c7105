using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Events;

/// <summary>Base of the events' help pages: the rules in a few steps, the number of rivals, and the time of the next start or end.</summary>
public abstract class EventLessonScreen : AwaitableScreen
{
    public IReadOnlyList<Button> CloseButtons { get; private set; } = [];

    /// <summary>The step with the number of rivals.</summary>
    public Translator Rivals { get; private set; } = null!;

    /// <summary>When the event starts or ends, or how many wins unlock it.</summary>
    public Label Status { get; private set; } = null!;

    protected override void OnCreate()
    {
        foreach (var button in CloseButtons) button.OnPointerClick += Close;
    }

    /// <param name="steps">A <see cref="HowTo"/>.</param>
    /// <param name="rivals">The step with the number of rivals, from 1.</param>
    /// <param name="behind">Decoration behind the steps.</param>
    protected SceneObject BuildPage(SceneObject steps, int rivals, SceneObject ribbon, params ReadOnlySpan<SceneObject> behind)
    {
        var status = Counters.Pill(SignIcons.Clock, "", 62).Hang(0.5f, 1, 0, -182);
        var close = Buttons.Close();
        var next = Buttons.AtFoot("Match.Next");
        CloseButtons = [close.Button, next.Button];
        Rivals = steps.GetAllInTree<Translator>()[rivals - 1];
        Status = status.Label;
        return Panels.Page(this, [.. behind, Panels.Frame(steps, ribbon, status, close, next)]);
    }
}
