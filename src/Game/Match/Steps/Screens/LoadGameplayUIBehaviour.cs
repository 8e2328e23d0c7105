using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Matchmaking;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>
/// Puts the screen over the duel, as soon as the opponent was found. Nothing else stays but what covers the loading. A lesson
/// looks for no opponent, and keeps what is there.
/// </summary>
public sealed class LoadGameplayUIBehaviour(Player player, Enemy enemy) : IGameplayBehaviour
{
    [Inject] private readonly IMatchmakingViewController matchmaking = null!;
    [Inject] private readonly IGameplayViewController hud = null!;
    [Inject] private readonly UiManager ui = null!;

    public bool IsTutorial { get; init; }

    public void Release() => hud.Hide();

    public async Task<bool> Execute(CancellationToken cancel)
    {
        if (!IsTutorial && matchmaking.IsWorking) await Wait.While(() => matchmaking.IsWorking, cancel);
        await hud.Show(new(player, enemy), IsTutorial);
        if (!IsTutorial) ui.HideAllUiElementsExceptType(typeof(LoadingScreen));
        return true;
    }
}
