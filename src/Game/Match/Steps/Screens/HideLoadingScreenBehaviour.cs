using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Config.Loading;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>Lifts the loading screen when the fighters are armed, or have had time enough for it.</summary>
public sealed class HideLoadingScreenBehaviour(params Character[] fighters) : IGameplayBehaviour
{
    private const double MostSecondsToWait = 10;
    private const float SecondsCovered = 0.5f;

    [Inject] private readonly LoadingManager loading = null!;

    /// <summary>In seconds.</summary>
    public double DelayBeforeHide { get; init; }

    public async Task<bool> Execute(CancellationToken cancel)
    {
        await Wait.AtMost(MostSecondsToWait, Wait.Until(() => Array.TrueForAll(fighters, IsArmed), cancel));
        await Wait.Seconds(DelayBeforeHide, cancel: cancel);
        loading.HideLoadingScreens(SecondsCovered);
        return true;
    }

    private static bool IsArmed(Character fighter) => fighter.GetAttribute<DynamicsTag, WeaponObjectAttribute>()?.Value is { IsReady: true };
}
