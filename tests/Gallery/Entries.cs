using System.Numerics;
using Farshot.Engine.Graphics;
using Farshot.Game.App.Connection;
using Farshot.Game.App.Loading;
using Farshot.Game.App.Notifications;
using Farshot.Game.App.Sharing;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Armory;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.Survey;
using Farshot.Game.Features.Tourneys;
using Farshot.Game.Features.Tourneys.Stadium;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Progression;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Config;
using Farshot.Game.Menu.Portraits;
using Farshot.Game.Menu.Settings;
using Farshot.Game.Publisher;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>List of all gallery entries. Add a line for a new screen or model.</summary>
internal static class Entries
{
    public static readonly Entry[] All =
    [
        new SpriteEntry(),
        new WorldEntry("effects", EffectScene.Build, 2.5),
        new WorldEntry("studio", StudioSheet.Build),
        new WorldEntry("cast", CastSheet.Uniforms),
        new WorldEntry("expressions", FaceSheet.Build),
        .. new[] { EquipmentSlotType.Bow, EquipmentSlotType.Axe,
            EquipmentSlotType.Spear }.Select(static slot => new WorldEntry($"weapons-{slot}", () => CastSheet.Weapons(slot))),
        new WorldEntry("clips-weapons", static () => CastSheet.Movements("bow", "axe", "spear")),
        new WorldEntry("clips-moves", static () => CastSheet.Movements("idle", "walk", "run", "turn", "jump", "hit", "stunned", "fall", "getup")),
        new WorldEntry("clips-feelings", static () => CastSheet.Movements("victory", "defeat", "hand", "crouch", "lobby", "tap")),
        new WorldEntry("chests", static () => ChestSheet.Build("Chest_Silver", "Chest_Gold", "Chest_Super")),
        new WorldEntry("chests-won", static () => ChestSheet.Build("Chest_Survival1", "Chest_Survival2", "Chest_Survival3", "Chest_Win")),
        new WorldEntry("chest-win", static () => ChestScene.Waiting("Chest_Win"), 4.5),
        new WorldEntry("chest-waiting", static () => ChestScene.Waiting("Chest_Gold"), 4.5),
        new WorldEntry("chest-silver", static () => ChestScene.Waiting("Chest_Silver"), 4.5),
        new WorldEntry("chest-super", static () => ChestScene.Waiting("Chest_Super"), 4.5),
        ChestScene.Film,
        new WorldEntry("chest-card", ChestScene.Card, 1.3),
        new WorldEntry("chest-all", ChestScene.All, 5),
        new WorldEntry("chest-many", ChestScene.Many, 5),
        new WorldEntry("reward", static () => ChestScene.Reward(), 4),
        new WorldEntry("reward-four", static () => ChestScene.Reward(ChestScene.Rewards[0]), 5),
        new WorldEntry("chest-info", ChestScene.Info, 1),
        new WorldEntry("chest-info-gold", ChestScene.GoldInfo, 1),
        new WorldEntry("hero", HeroScene.Build),
        new WorldEntry("cast-beach", HeroScene.BuildCast),
        .. from arena in ArenaLoader.Names
           from tier in new[] { QualityTier.High, QualityTier.Medium, QualityTier.Medium.ForSoftware() with { Name = "software" }, QualityTier.Low }
           select new WorldEntry($"duel-{arena}-{tier.Name}", () => DuelScene.Build(arena), 0.25) { Quality = tier },
        // The opponent's ground at the shortest distance and lowest height of the levels, and at the largest.
        .. from arena in new (string Name, float Low, float High)[] { ("beach_town", 0, 1.2f), ("autumn_forest", -2.5f, 2.5f), ("city_roofs", -2.5f, 2.5f),
            ("red_desert", -2.5f, 2.5f), ("snowy_north", -2.5f, 2.5f), ("sky_islands", -3, 3) }
           from place in new (string Name, Vector3 At)[] { ("near", new(-1.5f, arena.Low, -4.5f)), ("far", new(1.5f, arena.High, 5.5f)) }
           select new WorldEntry($"land-{arena.Name}-{place.Name}", () => DuelScene.Build(arena.Name, new() { EnemyTerrain = place.At }), 0.25),
        .. SightSheet.All,
        .. ShotScene.Films,
        .. TurnScene.Films,
        .. TourneySheet.All,
        .. StateSheet.All,
        new WorldEntry("stadium-day", static () => CupScene.Duel(StadiumLook.Day), 1.5),
        new WorldEntry("stadium-snow", static () => CupScene.Duel(StadiumLook.Snow), 1.5),
        new WorldEntry("stadium-lanes", CupScene.Lanes, 1.5),
        new WorldEntry("stadium-pillars", static () => CupScene.Pillars(isFrozen: false), 1.5),
        new WorldEntry("stadium-frozen", static () => CupScene.Pillars(isFrozen: true), 1.5),
        new WorldEntry("versus", VersusScene.Build, 3),
        new WorldEntry("versus-low", VersusScene.Build, 3) { Quality = QualityTier.Low },
        new WorldEntry("bracket", static () => TourneySheet.Bracket(SceneNames.Tournament), TourneySheet.SecondsToGather),
        new WorldEntry("bracket-final", static () => TourneySheet.Bracket(SceneNames.Tournament, round: 3), 1.5),
        new WorldEntry("stadium-cup", CupScene.Trophy, 1.5),
        MatchScene.Film,
        HitScene.Film,
        HitScene.Blow,
        PreviewScene.Film,
        ArmoryScene.Film,
        PanelFilm.Film,
        MatchFilm.Film,
        .. MatchFilm.Stills,
        .. ToMatchFilm.Films,
        LobbyChestFilm.Film, LobbyChestFilm.NewArena,
        LobbyChestFilm.Two,
        .. MatchEndFilm.Films, MatchEndFilm.Rematch,
        .. SideMatchFilm.Films,
        .. VisitorScene.Films,
        .. DuelFilm.Films,
        MatchFilm.Walk,
        MatchFilm.Later,
        .. MatchFilm.Misses,
        .. MatchFilm.Stands,
        new MenuEntry("lobby", GameState.MainMenu),
        new MenuEntry("lobby-german", GameState.MainMenu, "DE"),
        new MenuEntry("lobby-flat", GameState.MainMenu)
        {
            Prepare = static services => services.Get<RemoteConfigsManager>().Change<MainMenuConfig>(static config => config with { Lobby3DBackgroundMinWins = -1 }),
        },
        new MenuEntry("lobby-chest", GameState.MainMenu)
        {
            Prepare = static services =>
            {
                for (var win = 0; win < 3; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
                services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 12_480, TransactionPayload.Default);
                services.Get<InventoryManager>().AddItem(Constants.Currencies.Gems, 365, TransactionPayload.Default);
            },
        },
        .. LobbySheet.All,
        .. new[] { "Miami", "Vermont", "Chicago", "Mojave", "Alaska", "Heaven" }.Select(static arena => new MenuEntry($"arena-{arena}", GameState.MainMenu)
        {
            Prepare = services => services.Get<TournamentsManager>().DebugTournamentId = $"{arena}Tournament",
        }),
        .. StoreSheet.All,
        new MenuEntry("menu-feats", GameState.DiscoveryActions)
        {
            Prepare = static services =>
            {
                services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 12_480, TransactionPayload.Default);
                services.Get<DiscoveryActionsSaveDataManager>().SaveData.AvailableDraws = 2;
            },
        },
        new MenuEntry("menu-feats-complete", GameState.DiscoveryActions, "DE")
        {
            Prepare = static services =>
            {
                var discovery = services.Get<DiscoveryActionsModel>();
                services.Get<InventoryManager>().AddItem(Constants.Currencies.Money, 100_000_000, TransactionPayload.Default);
                while (!discovery.IsComplete) discovery.TryUpgradeRandomFeat();
            },
        },
        ArmorySheet.Rich("menu-armory", GameState.Armory, "DE"),
        ArmorySheet.Rich("lobby-rich", GameState.MainMenu, "EN"),
        new MenuEntry("armory-class", GameState.Armory)
        {
            Prepare = static services => services.Get<InventoryManager>().AddItem("VelisseAxe", 1, TransactionPayload.Default),
            Then = static game => game.World.GetAll<ArmoryPage>().Single().ChosenCard.Open("VelisseAxe"),
        },
        new MenuEntry("unlock", GameState.MainMenu)
        {
            HasLessons = true,
            Prepare = static services =>
            {
                // new weapons are announced until the last lesson; that of the tasks needs more wins
                foreach (var lesson in services.Get<TutorialConfig>().TutorialSequences.Where(static lesson => lesson.Id != "DailyTasks")) services.Get<TutorialManager>().CompleteSequence(lesson.Id);
            },
            Then = static game => game.Get<InventoryManager>().AddItem("LifeguardSpear", 1, TransactionPayload.Default),
            Seconds = 4,
        },
        ArmorySheet.Page("armory-page", 248),
        ArmorySheet.Page("armory-item", 1480, "AcademyStarAxe"),
        ArmorySheet.Page("armory-star", 1480, "AcademyStarAxe", isStarred: true),
        ArmorySheet.Page("armory-worn", 120, "SportsUniformRare"),
        ArmorySheet.Page("armory-upgraded", 1480, "AcademyStarAxe", isUpgraded: true),
        new MenuEntry("armory-empty", GameState.Armory),
        ArmorySheet.Scrolled("armory-new", 1),
        ArmorySheet.Scrolled("armory-below", 0.68f),
        .. new[] { "Items", "Gameplay Preparation", "Dynamic Difficulty", "Gameplay Options", "Offers", "Game Progress", "Quality", "Files", "Feature Settings",
            "CLC" }.Select(static page => new DebugEntry(page)),
        .. DuelSheet.All,
        .. CameraScene.Films,
        CrateScene.Film,
        .. MatchSheet.All,
        .. HeadshotSheet.All,
        .. SurvivalSheet.All,
        new CanvasEntry("kit", KitSheet.Buttons),
        new CanvasEntry("kit-lists", KitSheet.Lists),
        new CanvasEntry("kit-menu", MenuSheet.Build),
        new CanvasEntry("kit-popup", PopupSheet.Build),
        new CanvasEntry("refund-popup", RefundSheet.Build),
        new CanvasEntry("gems-back", static () => DialogSheet.Build(RankUpService.CreateRefundMessage(120))),
        new CanvasEntry("settings", ScreenSheet.Settings),
        new CanvasEntry("get-more", ScreenSheet.GetMore),
        new CanvasEntry("portrait", PortraitScreen.Build, Frames: 120),
        new CanvasEntry("debug-panel", DebugSheet.Build),
        new CanvasEntry("waiting-for-players", ScreenSheet.Waiting),
        new CanvasEntry("rewards", ScreenSheet.Rewards, Frames: 20),
        new CanvasEntry("tabbed", TabbedSheet.Build),
        new CanvasEntry("loading-screen", LoadingSheet.Build),
        new CanvasEntry("dialog-failure", static () => DialogSheet.Build(FailurePrompt.CreateQuestion(IFailurePrompt.MainMenu))),
        new CanvasEntry("dialog-privacy",
            static () => DialogSheet.Build(PrivacyNotice.CreateQuestion(new(new(new(Directory.CreateTempSubdirectory("gallery-").FullName)))))),
        new CanvasEntry("dialog-rating", static () => DialogSheet.Build(CustomAppRater.CreateQuestion(StarRow.Build()))),
        new CanvasEntry("dialog-survey", static () => DialogSheet.Build(SurveyManager.CreateInvitation(CurrencyIcons.Gems, 50))),
        new CanvasEntry("dialog-notifications", static () => DialogSheet.Build(LocalNotificationManager.CreateQuestion())),
        new CanvasEntry("message", ScreenSheet.Message),
        new CanvasEntry("dialog-saved", static () => DialogSheet.Build(SavedFileNotice.CreateQuestion("Log.Title", "LogExport/Farshot.log"))),
        new CanvasEntry("dialog-offline", static () => DialogSheet.Build(PlaneModeController.CreateQuestion(static () => false))),
        new CanvasEntry("tiny-message", DialogSheet.BuildMessage),
        new CanvasEntry("crash-panel", static () => CrashPanel.Build("/home/robin/.local/share/Farshot/log.txt", static () => { }, static () => { })),
        new CanvasEntry("crash-panel-held-save", static () => CrashPanel.Build(
            "/home/robin/.local/share/Farshot/GamesProgress.database", static () => { }, static () => { }, isSaveHeld: true)),
        .. new[] { EquipmentSlotType.Bow, EquipmentSlotType.Axe, EquipmentSlotType.Spear, EquipmentSlotType.Uniform,
            EquipmentSlotType.Glasses }.Select(static slot =>
            new CanvasEntry($"items-{slot}", () => ItemSheet.Build(slot))),
        .. ClashSheet.All,
        .. TournamentSheet.All,
        new CanvasEntry("icons-signs", static () => IconSheet.Build(typeof(SignIcons))),
        new CanvasEntry("icons-places", static () => IconSheet.Build(typeof(PlaceIcons), typeof(WeaponIcons), typeof(SlotIcons), typeof(StatIcons))),
        new CanvasEntry("icons-feats", static () => IconSheet.Build(typeof(FeatIcons))),
        new CanvasEntry("icons-features", static () => IconSheet.Build(typeof(FeatureIcons), typeof(LeagueIcons), typeof(ArenaIcons), typeof(FlagIcons))),
        .. LeagueSheet.All,
        .. MotionFilm.All,
        new CanvasEntry("motion", MotionSheet.Build, Frames: 130),
        TaskSheet.Page,
        TaskSheet.Lesson, TaskSheet.FirstTask, TaskSheet.Ring, TaskSheet.Armory, TaskSheet.FirstItem, TaskSheet.FirstUpgrade, TaskSheet.Outgrown, TaskSheet.LevelRefund,
        new LessonEntry("lesson-aim"),
        new LessonEntry("lesson-shoot", IsDrawn: true),
        new CanvasEntry("crests", CrestSheet.Build),
        new CanvasEntry("icons-treasure", static () => IconSheet.Build(typeof(CurrencyIcons), typeof(ChestIcons))),
    ];
}
