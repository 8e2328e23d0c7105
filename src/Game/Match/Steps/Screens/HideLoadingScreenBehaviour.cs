using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Lifts the loading screen when the fighters are dressed and armed, or have had time enough for it.</summary>
public sealed class HideLoadingScreenBehaviour(params Character[] fighters) : IGameplayBehaviour
{
    private const float SecondsCovered = 0.5f;

    [Inject] private readonly LoadingManager loading = null!;

    /// <summary>In seconds.</summary>
    public double DelayBeforeHide { get; init; }

    public async Task<bool> Execute(CancellationToken cancel)
    {
        await FighterSetup.WaitUntilReady(cancel, fighters);
        await Wait.Seconds(DelayBeforeHide, cancel: cancel);
        loading.HideLoadingScreens(SecondsCovered);
        return true;
    }
}
