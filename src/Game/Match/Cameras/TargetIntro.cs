using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Tweens;
using Farshot.Game.App.Loading;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Cameras;

/// <summary>Camera intro that shows a new player the target once.</summary>
public sealed class TargetIntro(MatchGameplayDependencies match)
{
    private const double SecondsBeforeMove = 1;
    private const double SecondsAtEnemy = 2.3;
    private const double SecondsBack = 1.5;
    private const double SecondsBeforeQuickMove = 0.05;
    private const double SecondsQuicklyBack = 1;

    private static readonly CameraBlend Slow = new(1, Ease.InOutSine);

    [Inject] private readonly LoadingManager loading = null!;

    /// <param name="isAimingTutorial">The tutorial that follows starts at the player, so the view starts at the opponent.</param>
    public async Task Show(bool isAimingTutorial)
    {
        match.PlayerController.IsCanControl = false;
        if (isAimingTutorial) match.Cameras.SetEnemyHitCameraActive();
        else match.Cameras.SetPlayerCameraActive();
        await Wait.While(() => loading.IsLoading, match.WhilePlayed);
        await Wait.Seconds(SecondsBeforeMove, cancel: match.WhilePlayed);
        using (match.Cameras.RequestBlend(Slow))
        {
            if (!isAimingTutorial)
            {
                match.Cameras.SetEnemyHitCameraActive();
                await Wait.Seconds(SecondsAtEnemy, cancel: match.WhilePlayed);
            }
            match.Cameras.SetPlayerCameraActive();
            await Wait.Seconds(SecondsBack, cancel: match.WhilePlayed);
        }
        match.PlayerController.IsCanControl = true;
    }

    /// <summary>The quicker intro of the tutorial level, when no aiming tutorial follows.</summary>
    public async Task ShowQuickly()
    {
        await Wait.While(() => loading.IsLoading, match.WhilePlayed);
        await Wait.Seconds(SecondsBeforeQuickMove, cancel: match.WhilePlayed);
        match.Cameras.SetEnemyHitCameraActive();
        await Wait.Seconds(SecondsAtEnemy, cancel: match.WhilePlayed);
        match.Cameras.SetPlayerCameraActive();
        await Wait.Seconds(SecondsQuicklyBack, cancel: match.WhilePlayed);
    }
}
