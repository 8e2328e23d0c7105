using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.Survival;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Screens;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Flow;
using Farshot.Game.Match.Progress;
using Farshot.Game.Modes;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The matches outside the ladder, from their start.</summary>
internal static class SideMatchFilm
{
    public static IEnumerable<Entry> Films =>
    [
        .. from kind in new[] { SceneNames.Tutorial, SceneNames.Tournament, SceneNames.Survival }
           select new FilmEntry($"begin-{kind.ToLowerInvariant()}", game => Begin(game, kind), [.. Enumerable.Range(0, 48).Select(static i => i * 0.6)],
               Columns: 12),
        .. from round in new[] { 2, 3 }
           select new FilmEntry($"begin-round-{round}", game => Begin(game, SceneNames.Tournament, round), [.. Enumerable.Range(0, 24).Select(static i => i * 1.0)],
               Columns: 8),
        new FilmEntry("begin-late-survival", static game => Begin(game, SceneNames.Survival, round: 3),
            [.. Enumerable.Range(0, 36).Select(static i => i * 0.6)], Columns: 12),
        new FilmEntry("qualified-round", static game => Win(game, SceneNames.Tournament, round: 1), [.. Enumerable.Range(0, 24).Select(static i => i * 0.5)], Columns: 8),
        new FilmEntry("qualified-decided", static game => Win(game, SceneNames.Tournament, round: 1, areOthersDecided: true),
            [.. Enumerable.Range(0, 32).Select(static i => 2 + i * 0.25)], Columns: 8),
        new FilmEntry("podium-names", static game => Win(game, SceneNames.Tournament, round: 3), [4.1], Columns: 1),
        new FilmEntry("podium-won", static game => Win(game, SceneNames.Tournament, round: 3), [9], Columns: 1),
        new FilmEntry("podium-points", static game =>
        {
            game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular); // opens the leagues
            game.Get<ILeaguesExperienceHandler>().AddTemporaryExp(1240);
            return Win(game, SceneNames.Tournament, round: 3);
        }, [9], Columns: 1),
        new FilmEntry("film-podium", static game => Win(game, SceneNames.Tournament, round: 3), [.. Enumerable.Range(0, 36).Select(static i => 3 + i / 7.5)],
            Columns: 12),
        .. from kind in new[] { SceneNames.Tournament, SceneNames.Survival }
           select new FilmEntry($"podium-{kind.ToLowerInvariant()}", game => Win(game, kind, round: 3), [.. Enumerable.Range(0, 24).Select(static i => i * 0.5)],
               Columns: 8),
        .. from kind in new[] { SceneNames.Tournament, SceneNames.Survival }
           select new FilmEntry($"lost-{kind.ToLowerInvariant()}", game => Lose(game, kind), [.. Enumerable.Range(0, 16).Select(static i => i * 0.6)],
               Columns: 8),
        .. from round in new[] { 2, 3 } // third and second place
           select new FilmEntry($"placed-survival-{round}", game => Lose(game, SceneNames.Survival, round), [.. Enumerable.Range(0, 16).Select(static i => i * 0.8)],
               Columns: 8),
        new FilmEntry("return-ring", static async game =>
        {
            await VisitLobby(game);
            await Win(game, SceneNames.Tournament, round: 3);
            await Leave(game);
        }, [.. Enumerable.Range(0, 32).Select(static i => i * 0.25)], Columns: 8),
        new FilmEntry("return-survival", static async game =>
        {
            game.Get<RemoteConfigsManager>().Change<SurvivalRemoteConfig>(static config => config with { UnlockWinsCount = 0 });
            game.Get<SurvivalSaveDataManager>().SaveData.PreviousEventStartTimestamp = game.Get<TimeService>().CurrentTimeStamp - 3600;
            game.Get<SurvivalEventLifecycleController>().SetStarted();
            await VisitLobby(game);
            await Lose(game, SceneNames.Survival, round: 2);
            await Leave(game);
        }, [.. Enumerable.Range(0, 32).Select(static i => i * 0.25)], Columns: 8),
    ];

    private static async Task VisitLobby(HeadlessGame game)
    {
        game.Get<TutorialManager>().CompleteAll();
        game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        await game.Get<InventoryManager>().CacheEquippedItemAssets(); // the lobby waits for it
        await game.Get<LoadingManager>().LoadMainMenuScene();
        await Wait.Seconds(6);
    }

    /// <summary>From the podium back to the menu.</summary>
    private static async Task Leave(HeadlessGame game)
    {
        await Wait.Until(() => game.Get<UiManager>().GetUiElement<RankedWinScreen>() is { ContinueButton.IsReacting: true });
        game.Get<UiManager>().GetUiElement<RankedWinScreen>()!.ContinueButton.PointerClick(default);
    }

    /// <summary>From the player's last hit.</summary>
    private static async Task Win(HeadlessGame game, string kind, int round, bool areOthersDecided = false)
    {
        await Begin(game, kind, round);
        if (areOthersDecided)
            foreach (var duel in game.World.GetAll<BackgroundDuel>().Skip(1)) // the camera needs one that is still fought
                duel.Pair.BotB.AddAttribute<EffectsTag, DeathEffectAttribute>();
        var enemy = game.Get<DataManager>().GetData<Enemy>("Enemy")!;
        enemy.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        await Wait.Until(() => enemy.IsDead);
    }

    /// <summary>From the opponent's last hit.</summary>
    private static async Task Lose(HeadlessGame game, string kind, int round = 1)
    {
        await Begin(game, kind, round);
        var (player, enemy) = (game.Get<DataManager>().GetData<Player>("Player")!,
            game.Get<DataManager>().GetData<Enemy>("Enemy")!);
        await Wait.Until(() => player.PlayerController!.IsCanControl); // by then all fighters have their equipment, and the accuracy is set
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        enemy.EnemyController!.SetDifficulty(100, 0);
        enemy.SetHealth(10_000); // the player's own shots hit
        player.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        await Wait.Until(() => player.IsDead);
    }

    private static async Task Begin(HeadlessGame game, string kind, int round = 1)
    {
        if (kind == SceneNames.Tournament)
        {
            game.Get<RankedManager>().StartAtRound(round);
            await game.Get<RingTourney>().PlayRound();
        }
        else if (kind == SceneNames.Survival)
        {
            game.Get<SurvivalRankedManager>().StartAtRound(round);
            await game.Get<SurvivalRankedManager>().PlayRound();
        }
        else await game.Get<SideMatchStarter>().Play(kind, round);
        var registry = game.Get<DataManager>();
        await Wait.Until(() => registry.GetData<Player>("Player")?.PlayerController?.Target is not null);
        MatchFilm.Play(game, registry.GetData<Player>("Player")!.PlayerController!, error: 0).Forget();
    }
}
