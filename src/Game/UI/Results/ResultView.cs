using Farshot.Engine;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.UI.Results;

/// <summary>What a player sees after a match. There is always a way on from it.</summary>
public abstract class ResultView : UiScreenBase
{
    public required Button NextButton { get; set; }

    public event Action? OnCloseClicked;

    /// <summary>Lets every button react, or none.</summary>
    public abstract void SetButtonsEnabled(bool isEnabled);

    protected override void OnCreate() => NextButton.OnPointerClick += Continue;

    protected void Continue() => OnCloseClicked.Raise(this);

    /// <summary>Plays what the screen has to tell. Whatever goes wrong in it, the way on appears.</summary>
    protected async Task Reveal(Func<Task> reveal)
    {
        NextButton.Object.Conceal();
        try { await reveal(); }
        catch (OperationCanceledException) { }
        catch (Exception error) { Log.Error("A result could not be told to its end", error); }
        finally
        {
            if (!IsDestroyed) NextButton.Object.PopIn();
        }
    }
}
