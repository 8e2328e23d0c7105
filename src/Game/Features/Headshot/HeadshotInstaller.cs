using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Events;
using Farshot.Game.Features.Headshot.Saves;
using Farshot.Game.Features.Headshot.Screens;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Menu.GetMore;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Headshot;

public static class HeadshotInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<HeadshotSaveDataManager>();
        services.Add<HeadshotConfigsProvider>();
        services.Add<HeadshotScoreManager>();
        services.Add<HeadshotAnalyticService>();
        services.Add<HeadshotFlow>();
        services.Add<HeadshotV2LifecycleController>();
        services.Add(UiTemplate.Of<HeadshotMainScreen>(HeadshotMainTemplate.Build).With<HeadshotClimb>()
            .With(static () => new Theme(MenuMusicLocation.Headshot)));
        services.Add(UiTemplate.Of<HeadshotFinishScreen>(HeadshotFinishTemplate.Build).With<HeadshotEnding>());
        services.Add(UiTemplate.Of<HeadshotLessonScreen>(HeadshotLessonScreen.Build).With<HeadshotLesson>());
        services.Add(UiTemplate.Of<HeadshotWaitScreen>(HeadshotWaitTemplate.Build).With<HeadshotWaiting>());
        services.Add(static scope => new FeatureUnlock(FeatureId.Headshot, () => scope.Get<HeadshotV2LifecycleController>().UnlockWins)
        {
            IsAnnounced = () => scope.Get<HeadshotV2LifecycleController>().State is EventState.PromoReached,
        });
        services.Add(new LobbyWidget(LobbyPlace.Events, 0, HeadshotTile.Build));
        services.Add(static scope => new GetMoreSource(FeatureId.Headshot,
            () => scope.Get<HeadshotV2LifecycleController>().IsActive, scope.Get<HeadshotFlow>().ShowTower, IsInLobby: true));
    }
}
