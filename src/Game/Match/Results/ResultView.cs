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

/// <summary>What a player sees after a match. There is always a way on from it.</summary>
public abstract class ResultView : UiScreenBase
{
    private const float ArriveSeconds = 0.25f;

    [Inject] private readonly FrameTime time = null!;
    [Inject] private readonly CameraList cameras = null!;

    private IDisposable? cover;
    private bool isHurried;

    public required Button NextButton { get; set; }

    /// <summary>Lies behind everything. Who has seen enough taps it, and the rest comes sooner.</summary>
    public required Interactable Backdrop { get; set; }

    /// <summary>Says how it ended; it drops in from above.</summary>
    public required SceneObject Ribbon { get; set; }

    public event Action? OnCloseClicked;

    /// <summary>Lets every button react, or none.</summary>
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

    /// <summary>Waits so many seconds, or only the fewer ones for who is in a hurry.</summary>
    protected Task Pause(double seconds, double hurried = 0)
    {
        var start = time.Scaled;
        return Wait.Until(() => time.Scaled - start >= (isHurried ? Math.Min(hurried, seconds) : seconds), WhileAlive);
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

    /// <summary>Nothing of the arena is seen any more: it need not be drawn.</summary>
    private async Task CoverWorld()
    {
        await Wait.Seconds(ArriveSeconds + 0.1, cancel: WhileAlive);
        cover ??= cameras.Covers.Take();
    }

    /// <summary>Plays what the screen has to tell. Whatever goes wrong in it, the way on appears.</summary>
    protected async Task Reveal(Func<Task> reveal)
    {
        Arrive();
        NextButton.Object.Conceal();
        try { await reveal(); }
        catch (OperationCanceledException) { } // the screen has gone
        catch (Exception error) { Log.Error("A result could not be told to its end", error); }
        finally
        {
            if (!IsDestroyed) NextButton.Object.PopIn();
        }
    }
}
