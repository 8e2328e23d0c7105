using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Controls;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Stops the player when the connection is lost in a match, and gives it some seconds to come back. If it does not, the
/// match is left, and was neither won nor lost.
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

    /// <summary>Whatever was shown or forbidden for want of a connection is over too.</summary>
    public void StopChecking()
    {
        if (!isChecking) return;
        isChecking = false;
        connection.UnregisterFromInGameDisconnection();
        OnReconnected();
    }

    /// <summary>An opponent does not shoot at somebody who may not answer.</summary>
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
