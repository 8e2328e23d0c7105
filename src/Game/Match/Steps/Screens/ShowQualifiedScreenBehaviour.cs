using Farshot.Engine;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Match.Hud;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Congratulates a player who stays in the tourney, if there is another round of it.</summary>
/// <typeparam name="TScreen">What is shown.</typeparam>
public sealed class ShowQualifiedScreenBehaviour<TScreen> : IGameplayBehaviour where TScreen : UiElement
{
    [Inject] private readonly IRankedManager tourney = null!;
    [Inject] private readonly IGameplayViewController hud = null!;
    [Inject] private readonly UiManager ui = null!;

    /// <summary>How long it stays, in seconds.</summary>
    public double DelayAfterShow { get; init; } = 2;

    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (tourney.RemainingMembers < 2) return true;
        hud.Hide();
        var screen = ui.ShowUiElement<TScreen>();
        try { await Wait.Seconds(DelayAfterShow, cancel: cancel); }
        finally { ui.HideUiElement(screen); }
        return true;
    }
}
