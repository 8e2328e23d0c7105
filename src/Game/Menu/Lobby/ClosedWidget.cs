using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Menu.Config;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.Lobby;

/// <summary>An event that has not opened yet. It shows that there is something to come, and says when.</summary>
public sealed class ClosedWidget : Component, ILobbyWidget
{
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly IGameplayManager games = null!;
    [Inject] private readonly LockedFeatureMessage message = null!;

    /// <summary>The wins that open it.</summary>
    public required int UnlockWins { get; set; }

    public void InitializeSelf() =>
        Object.Active = !configs.Get<MainScreenCleanupRemoteConfig>().ShouldHideLockedFeature(games.GlobalGamesWon, UnlockWins, isFeatureUnlocked: false);

    public void DisposeSelf() { }

    protected override void OnCreate() => Object.Require<Button>().OnPointerClick += () =>
    {
        if (games.GlobalGamesWon >= UnlockWins || !message.TryShow(UnlockWins)) message.ShowLater();
    };

    public static SceneObject Build(Picture icon, string name, int unlockWins)
    {
        var button = Buttons.Place(icon, "", Tone.Dusk);
        button.Find("Text")!.Translate(name);
        button.Find("Face/Icon")!.Require<Image>().Alpha = 0.75f;
        button.Children.Add(Parts.Icon("Lock", SignIcons.Lock, new() { AnchorMin = new(1), AnchorMax = new(1), Position = new(-8, -12), SizeDelta = new(58) }));
        button.Components.Add(new ClosedWidget { UnlockWins = unlockWins });
        return button;
    }
}
