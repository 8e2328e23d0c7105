using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Debugging;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>A page of the debug panel.</summary>
internal sealed record DebugEntry(string Page) : PlayedEntry($"debug-{Page.Replace(' ', '-').ToLowerInvariant()}", "EN")
{
    protected override void Play(HeadlessGame game, Action step)
    {
        var services = game.Host.Services;
        game.Loop.Enter(() =>
        {
            services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            services.Get<LoadingManager>().LoadMainMenuScene().Forget();
        });
        StepUntil(step, () => services.Get<GameStateManager>().IsMainMenuReady);
        game.Loop.Enter(services.Get<DebuggerCanvas>().Open);
        Step(step, 5);
        var entry = game.World.GetAll<Label>().First(label => label.Text == Page).Object.GetInParents<Button>()!;
        game.Loop.Enter(() => entry.Object.GetInParents<ScrollView>()!.BringIntoView(entry.Object.Require<Placement>(), seconds: 0));
        Step(step, 2);
        var middle = entry.Transform.ToWorldPoint(new(entry.Transform.Placement!.Rect.Center, 0));
        var finger = game.Host.Canvas.ToPixels(new(middle.X, middle.Y));
        game.Host.Pointers.Press(0, finger);
        Step(step, 2);
        game.Host.Pointers.Release(0, finger);
        Step(step, 20);
    }
}
