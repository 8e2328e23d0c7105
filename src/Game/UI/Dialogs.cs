using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Tweening;

namespace Farshot.Game.UI;

/// <summary>Modal dialogs: shows a question in a small window above everything else.</summary>
public sealed class Dialogs(World world)
{
    private const int Order = 1001; // above the loading screen
    private const float PaperHeight = 580; // fits a text of two lines and the buttons

    /// <summary>Completes with the player's answer, or with false when cancelled.</summary>
    public async Task<bool> Ask(Question question, CancellationToken cancel = default)
    {
        TaskCompletionSource<bool> answer = new();
        var window = Build(question, isYes => answer.TrySetResult(isYes));
        world.Persistent.Children.Add(window);
        using var cancelled = cancel.Register(() => answer.TrySetResult(false));
        var isYes = await answer.Task;
        Entrance.Leave(window, window.Destroy);
        return isYes;
    }

    public static SceneObject Build(Question question, Action<bool> answer)
    {
        var popup = Panels.Popup("", 880, PaperHeight + TrainerPanel.Height + question.ContentHeight).Translate(question.Title);
        TrainerPanel.AddTo(popup, question.Mood, question.Topic);
        var content = popup.Content;
        content.Children.Add(Parts.Label("Text", "", TextStyles.Body with { Size = 46 }, Placement.AlongTop(216, new(20, 14, 20, 0)))
            .Translate(question.Text, question.Values));
        if (question.Content is { } more) content.Children.Add(more);
        if (question.No is { } no)
        {
            var button = MakeButton(no, Tone.Blue, 300, side: 0);
            button.Require<Button>().OnPointerClick += () => answer(false);
            button.Require<Button>().IsBackButton = question.BackKeyAnswer is false;
            content.Children.Add(button);
        }
        var yes = MakeButton(question.Yes, Tone.Gold, 420, question.No is null ? 0.5f : 1);
        yes.Require<Button>().IsBackButton = question.BackKeyAnswer is true || question.No is null;
        SequenceTweener? refusal = null;
        yes.Require<Button>().OnPointerClick += () =>
        {
            if (question.IsYesPossible?.Invoke() is not false) answer(true);
            else if (refusal is not { IsPlaying: true }) refusal = yes.PlayMotion("refuse", clock: TweenClock.Unscaled);
        };
        if (question is { Content: not null, IsYesPossible: { } isComplete }) yes.Add(new InputCheck { IsComplete = isComplete });
        content.Children.Add(yes);
        var window = Panels.Screen(popup);
        window.Name = question.Title;
        window.Add(new CanvasLayer { Order = Order });
        return window;
    }

    /// <summary>Keeps a button grey until the dialog's input is complete.</summary>
    private sealed class InputCheck : Component
    {
        public required Func<bool> IsComplete { get; set; }

        protected override void OnEnable() => Check();
        protected override void OnUpdate() => Check();

        private void Check() => Object.Require<ButtonLook>().IsUsable = IsComplete();
    }

    private static SceneObject MakeButton(string key, Tone tone, float width, float side)
    {
        var button = Buttons.Text("", tone, width, 150).Translate(key);
        button.Name = key;
        var place = button.Get<Placement>()!;
        place.AnchorMin = place.AnchorMax = place.Pivot = new(side, 0);
        return button;
    }
}
