using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Tweens;
using Farshot.Game.Feedback.Input;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Results;

/// <summary>Base of the result screens after a match. The button to continue always appears, even after an exception.</summary>
public abstract class ResultView : UiScreenBase
{
    private const float ArriveSeconds = 0.25f;

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly CameraList cameras = null!;

    private IDisposable? cover;
    private bool isHurried;

    public required Button NextButton { get; set; }

    /// <summary>Covers the background; a click on it shortens the remaining animation.</summary>
    public required Interactable Backdrop { get; set; }

    /// <summary>The title with the result; drops in from above.</summary>
    public required SceneObject Ribbon { get; set; }

    public event Action? OnCloseClicked;

    /// <summary>Enables or disables all buttons.</summary>
    public abstract void SetButtonsEnabled(bool isEnabled);

    protected override void OnCreate()
    {
        NextButton.OnPointerClick += Continue;
        Backdrop.OnPointerClick += () => isHurried = true;
    }

    protected override void OnDestroy()
    {
        cover?.Dispose();
        base.OnDestroy();
    }

    protected void Continue() => OnCloseClicked.Raise(this);

    /// <summary>Waits for a number of seconds, or until the player clicks the backdrop.</summary>
    protected Task Pause(double seconds)
    {
        var start = time.Scaled;
        return Wait.Until(() => isHurried || time.Scaled - start >= seconds, WhileAlive);
    }

    private void Arrive()
    {
        var group = Object.Require<Group>();
        group.Alpha = 0;
        group.FadeTo(1, ArriveSeconds).While(this);
        CoverWorld().Forget();
        var place = Ribbon.Require<Placement>();
        var here = place.Position;
        place.Position = here + new Vector2(0, 2 * place.Size.Y);
        place.MoveTo(here, 2 * ArriveSeconds).With(Ease.OutBack).While(this);
    }

    /// <summary>Stops rendering the arena once the screen covers it.</summary>
    private async Task CoverWorld()
    {
        await Wait.Seconds(ArriveSeconds + 0.1, cancel: WhileAlive);
        cover ??= cameras.Covers.Take();
    }

    /// <summary>Plays the screen's animation. The button to continue appears even if it fails.</summary>
    protected async Task Reveal(Func<Task> reveal)
    {
        Arrive();
        NextButton.Object.Conceal();
        try { await reveal(); }
        catch (OperationCanceledException) { } // the screen was closed
        catch (Exception error) { Log.Error("The animation of a match result failed", error); }
        finally
        {
            if (!IsDestroyed) ShowNext();
        }
    }

    /// <summary>Called when everything was shown.</summary>
    protected virtual void ShowNext() => NextButton.Object.PopIn();
}
