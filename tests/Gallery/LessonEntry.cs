using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Progress;

namespace Farshot.Gallery;

/// <summary>The first duel, at the moment of the aiming tutorial.</summary>
internal sealed record LessonEntry(string Name, bool IsDrawn = false, string Language = "EN") : PlayedEntry(Name, Language)
{
    protected override void Play(HeadlessGame game, Action step)
    {
        var services = game.Host.Services;
        game.Loop.Enter(() =>
        {
            services.Get<GameplayManager>().SetPlayerName("Robin");
            services.Get<AppLoader>().Run().Forget();
        });
        var registry = services.Get<DataManager>();
        StepUntil(step, () => registry.GetData<Player>("Player")?.PlayerController is { IsCanControl: true });
        if (IsDrawn) game.Loop.Enter(() => game.Host.Pointers.Press(0, new(540, 1300)));
        Step(step, 64);
    }
}
