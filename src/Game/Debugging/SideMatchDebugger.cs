/*
 * Starts side matches at a chosen round and changes the player's weapon animation or the main
 * camera during a match. The first section has one row for each entry of the injected list, and
 * its callbacks go through Play. The second looks up the player and the camera at the time of use,
 * since they may be absent while the page is open.
 */
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Flow;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Debugging;

/// <summary>Debug page of the matches outside the ladder: starts them in any round, and selects other bodies for any match.</summary>
public sealed class SideMatchDebugger(SideMatchStarter matches, IReadOnlyList<SideMatch> kinds, DebuggerCanvas panel, DataManager registry, CameraList cameras)
    : CustomDebugger
{
    public override string GetTitle() => "Training, Ring, Survival";
    public override int GetOrderIndex() => DebuggerOrdering.Rudiro;

    public override Picture CreateSprite() => PlaceIcons.Ring;

    public override void SetupScreen(Screen screen)
    {
        screen.OpenFoldout("Play");
        foreach (var kind in kinds) screen.ButtonWithIntegerInput(kind.Scene, 1, round => Play(kind.Scene, round));
        screen.Label("", "The number is the round. In later rounds of a survival the fighters carry their wounds.");

        screen.OpenFoldout("In a match");
        // On a refresh, the toggle takes its state from the camera; a difference also calls
        // LetTouchesStrike.
        screen.Toggle("A touch strikes fighters", false, LetTouchesStrike, () => cameras.Main?.Object.Get<CameraShoot>() is not null);
        screen.Button("Draw a bow", () => Runner?.PlayBow());
        screen.Button("Draw an axe", () => Runner?.PlayAxe());
        screen.Button("Draw a spear", () => Runner?.PlaySpear());
        screen.CloseFoldout();
    }

    /// <summary>
    /// Adds a runner to a player that has none, so later presses reuse it. Without a player this is
    /// null and the buttons do nothing.
    /// </summary>
    private AnimationRunner? Runner =>
        registry.GetData<Player>("Player") is { } player ? player.Object.Get<AnimationRunner>() ?? player.Object.Add(new AnimationRunner()) : null;

    private void Play(string scene, int round)
    {
        panel.TryClose();
        matches.Play(scene, round).Forget();
    }

    /// <summary>Lasts until the end of the match.</summary>
    private void LetTouchesStrike(bool isOn)
    {
        if (cameras.Main is not { Object: var eye }) return;
        // Removing the old component first keeps a repeated true from adding a second one.
        eye.Get<CameraShoot>()?.Destroy();
        if (isOn) eye.Add(new CameraShoot());
    }
}
