using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Menu.Config;

namespace Farshot.Game.Menu.Lobby;

/// <summary>Whether the lobby shows the player's fighter and the place of his next match, and whether that place is there yet.</summary>
public sealed class LobbyPreviewState(RemoteConfigsManager configs, IGameplayManager games)
{
    private bool isFlatVisible;

    public bool IsCharacterEnabled => IsUnlocked(Config.LobbyCharacterMinWins);
    public bool Is3DBackgroundEnabled => IsUnlocked(Config.Lobby3DBackgroundMinWins);
    public bool IsPreviewEnabled => IsCharacterEnabled || Is3DBackgroundEnabled;
    public bool IsEnvironmentReady { get; private set; }

    /// <summary>The lobby makes do with its painted place: it has no other yet, or the other one could not be built.</summary>
    public bool IsBackgroundFlat => !Is3DBackgroundEnabled || isFlatVisible;

    public event Action? OnBackgroundChanged;

    private MainMenuConfig Config => configs.Get<MainMenuConfig>();

    public void SetEnvironmentReady(bool ready) => IsEnvironmentReady = ready;

    /// <summary>Lets the painted place stand in for one that is missing.</summary>
    public void SetFlatBackgroundVisible(bool isVisible)
    {
        if (isFlatVisible == isVisible) return;
        isFlatVisible = isVisible;
        OnBackgroundChanged.Raise(this);
    }

    /// <summary>Ends when there is something to see behind the lobby, or when that takes too long.</summary>
    public async Task WaitForEnvironmentReadyAsync(float timeoutSeconds)
    {
        if (!Is3DBackgroundEnabled || IsEnvironmentReady) return;
        using CancellationTokenSource enough = new();
        if (!await Wait.AtMost(timeoutSeconds, Wait.Until(() => IsEnvironmentReady, enough.Token)))
            Log.Warning(string.Create(CultureInfo.InvariantCulture,
                $"[LobbyPreviewState] Lobby 3D background not ready after {timeoutSeconds}s; showing the lobby anyway."));
        enough.Cancel();
    }

    /// <summary>A negative number keeps a feature closed.</summary>
    private bool IsUnlocked(int minWins) => minWins >= 0 && games.GlobalGamesWon >= minWins;
}
