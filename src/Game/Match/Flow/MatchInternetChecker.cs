using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Controls;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Connection monitor of a match: blocks the player's controls while offline. If the connection does not return within some seconds,
/// the match is left without a result.
/// </summary>
public sealed class MatchInternetChecker(PlayerController player, PlaneModeController connection, LoadingManager loading)
{
    private const double WaitReconnectDuration = 10; // seconds

    private CancellationTokenSource? reconnecting;
    private bool isChecking;

    public void StartChecking()
    {
        isChecking = true;
        connection.RegisterToInGameDisconnection(OnDisconnected, OnReconnected);
    }

    /// <summary>Also closes the popup and unblocks the controls.</summary>
    public void StopChecking()
    {
        if (!isChecking) return;
        isChecking = false;
        connection.UnregisterFromInGameDisconnection();
        OnReconnected();
    }

    /// <summary>Delays the opponent's turn while the player is offline and could not shoot back.</summary>
    public Task WaitForConnection(CancellationToken cancel) =>
        isChecking && !connection.CheckIsOnline() ? Wait.Until(() => !isChecking || connection.CheckIsOnline(), cancel) : Task.CompletedTask;

    private void OnDisconnected()
    {
        if (reconnecting is not null) return;
        reconnecting = new();
        player.AllowControlDueInternet(false);
        connection.ShowInGamePopup();
        LeaveLater(reconnecting.Token).Forget();
    }

    private void OnReconnected()
    {
        reconnecting?.Cancel();
        reconnecting = null;
        player.AllowControlDueInternet(true);
    }

    private async Task LeaveLater(CancellationToken cancel)
    {
        await Wait.Seconds(WaitReconnectDuration, cancel: cancel);
        StopChecking();
        await loading.LoadMainMenuScene();
    }
}
