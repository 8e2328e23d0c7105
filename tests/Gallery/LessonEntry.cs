using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Registry;
using Farshot.Game.Features.Onboarding;
using Farshot.Game.Match.Hud;
using Farshot.Game.Match.Progress;

namespace Farshot.Gallery;

/// <summary>The first duel, at the moment in which the player learns to aim.</summary>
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
        var lesson = AimingTutorialView.Build();
        game.Loop.Enter(() =>
        {
            var view = game.World.GetAll<GameplayView>().First();
            view.Object.Children.Add(lesson);
            view.AngleMeter.Object.Find("Hint")!.Destroy(); // the lesson has a hand of its own
            if (IsDrawn) lesson.Require<AimingTutorialView>().ShowReleaseToShoot();
            else lesson.Require<AimingTutorialView>().ShowDragToAim();
        });
        Step(step, 64);
    }
}
