using System.Globalization;
using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Menu.Config;

namespace Farshot.Game.Menu.Lobby;

/// <summary>State of the lobby's background: whether the fighter and the 3D arena are unlocked, and whether the arena is loaded.</summary>
public sealed class LobbyPreviewState(RemoteConfigsManager configs, IGameplayManager games)
{
    private bool isFlatVisible;

    public bool IsCharacterEnabled => IsUnlocked(Config.LobbyCharacterMinWins);
    public bool Is3DBackgroundEnabled => IsUnlocked(Config.Lobby3DBackgroundMinWins);
    public bool IsPreviewEnabled => IsCharacterEnabled || Is3DBackgroundEnabled;
    public bool IsEnvironmentReady { get; private set; }

    /// <summary>Whether the painted background is used: the 3D one is locked, or could not be loaded.</summary>
    public bool IsBackgroundFlat => !Is3DBackgroundEnabled || isFlatVisible;

    public event Action? OnBackgroundChanged;

    private MainMenuConfig Config => configs.Get<MainMenuConfig>();

    public void SetEnvironmentReady(bool ready) => IsEnvironmentReady = ready;

    /// <summary>Shows the painted background in place of a missing 3D one.</summary>
    public void SetFlatBackgroundVisible(bool isVisible)
    {
        if (isFlatVisible == isVisible) return;
        isFlatVisible = isVisible;
        OnBackgroundChanged.Raise(this);
    }

    /// <summary>Completes when the background is ready, or after the timeout.</summary>
    public async Task WaitForEnvironmentReadyAsync(float timeoutSeconds)
    {
        if (!Is3DBackgroundEnabled || IsEnvironmentReady) return;
        using CancellationTokenSource enough = new();
        if (!await Wait.AtMost(timeoutSeconds, Wait.Until(() => IsEnvironmentReady, enough.Token)))
            Log.Warning(string.Create(CultureInfo.InvariantCulture,
                $"[LobbyPreviewState] Lobby 3D background not ready after {timeoutSeconds}s; showing the lobby anyway."));
        enough.Cancel();
    }

    /// <summary>A negative number disables the feature.</summary>
    private bool IsUnlocked(int minWins) => minWins >= 0 && games.GlobalGamesWon >= minWins;
}
