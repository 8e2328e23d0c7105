using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Screens;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Gallery;

/// <summary>World Clash from the choice of a team to the rewards, for a player with forty wins.</summary>
internal static class ClashSheet
{
    public static readonly Entry[] All =
    [
        Moment("clash-help", 10, null, 0, static flow => flow.ShowHelp(), 2),
        Moment("clash-teams-open", 10, null, 0, static flow => flow.Enter(), 4),
        Moment("clash-teams", 10, false, 0, static flow => flow.ShowTeams(), 2),
        Moment("clash-teams-german", 10, true, 0, static flow => flow.ShowTeams(), 2, "DE"),
        Moment("clash-wait", 10, true, 0, static flow => flow.Enter(), 2),
        Moment("clash-totals", 51.6, true, 17_260, static flow => flow.ShowLeaderboard(), 0.95),
        Moment("clash-board", 51.6, true, 17_260, static flow => flow.ShowLeaderboard(), 4),
        Moment("clash-race-german", 52.6, false, 3_260, static flow => flow.ShowLeaderboard(), 4, "DE"),
        Moment("clash-missions", 50.6, true, 48_260, static flow => flow.ShowRewards(), 3),
        Moment("clash-rewards", 101, true, 68_260, static _ => Task.CompletedTask, 6),
        Moment("clash-rewards-german", 101, false, 68_260, static _ => Task.CompletedTask, 6, "DE"),
        new WorldEntry("event-tiles", Tiles, 1.5),
    ];

    /// <summary>Assigns a portrait of the characters to each person.</summary>
    public static readonly Farshot.Game.Items.Persons.People Portraits = new();

    private static readonly (string Name, string Face)[] People =
    [
        ("Mara", "mara"), ("Kofi", "amadou"), ("Lin", "lin"), ("Old Tom", "old_tom"), ("Freya", "freya"), ("Kenji", "kenji"), ("Ife", "grandma_ife"),
        ("Rosa", "rosa"),
        ("Samira", "samira"), ("Baako", "baako"), ("Ines", "ines"), ("Tomo", "kenji"), ("Lotte", "mara"), ("Ayo", "amadou"), ("Petra", "freya"),
        ("Juan", "robin"),
        ("Noor", "samira"), ("Hugo", "old_tom"), ("Yuna", "lin"), ("Paula", "rosa"),
    ];

    /// <param name="hours">Since the week began: 24 until the teams compete, 76 more until it is over.</param>
    /// <param name="isFirst">The team that the player has joined; null for none.</param>
    /// <param name="points">The points that the player has won for it in the second race for the boost.</param>
    public static void Join(Scope services, double hours, bool? isFirst, int points = 0)
    {
        var (save, model) = (services.Get<WorldClashEventSaveManager>(), services.Get<WorldClashDataModel>());
        (save.SaveData.IsStarted, save.SaveData.TeamSelectionTutorialPassed) = (true, true);
        save.SaveData.PrevEventStartTimestamp = services.Get<TimeService>().CurrentTimeStamp - (long)(hours * 3600);
        model.ReInitialize();
        services.Get<WorldClashMissionsModel>().ReInitialize();
        if (isFirst is not { } first) return;
        model.RegisterPlayer(first);
        model.Player!.ScoreEntries.Add(new(0.03f, points));
    }

    private static MenuEntry Moment(string name, double hours, bool? isFirst, int points, Func<WorldClashFlow, Task> show, double seconds,
        string language = Localization.English) =>
        new(name, GameState.MainMenu, language)
        {
            Prepare = services =>
            {
                LeagueSheet.Meet(services, wins: 40);
                services.Get<InventoryManager>().AddItem(Constants.Currencies.Gems, 365, TransactionPayload.Default);
                // its invitation would be shown first
                services.Get<RemoteConfigsManager>().Change<ActionTournamentMainConfig>(static config => config with { UnlockWinsCount = int.MaxValue });
                Join(services, hours, isFirst, points);
            },
            Then = game =>
            {
                game.Get<WorldClashEventSaveManager>().SaveData.TeamSelectionTutorialPassed = isFirst is not null;
                show(game.Get<WorldClashFlow>()).Forget();
            },
            Seconds = seconds,
        };

    /// <summary>The lobby tiles of both events, in all their states.</summary>
    public static SceneObject Tiles()
    {
        SceneObject sheet = new("Sheet")
        {
            Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() },
                new GridGroup { CellSize = new(LobbyWidget.Width, LobbyWidget.Height), Spacing = new(56, 90), Columns = 4, Alignment = new(0.5f, 0.8f) } },
        };
        List<Action<Localization>> shown = [];
        var (wolves, tigers) = WorldClashTeamLook.Of(WorldClashTeam.Wolves, WorldClashTeam.Tigers);
        var (sharks, cats) = WorldClashTeamLook.Of(WorldClashTeam.Sharks, WorldClashTeam.Cats);
        var (chickens, pigs) = WorldClashTeamLook.Of(WorldClashTeam.Chickens, WorldClashTeam.Pigs);
        Add((tile, texts) => tile.ShowLocked(wolves, tigers, texts.Format("WC.UnlockIn", 20)));
        Add((tile, texts) => tile.Show(sharks, cats, "13h 59m 56s", texts.GetTranslation("Events.StartsInNonFormat"),
            team: texts.Format("WC.CompetitionWaitWidget", texts.GetTranslation(sharks.NameKey))));
        Add((tile, texts) => tile.Show(wolves, tigers, texts.GetTranslation("WC.Choose"), isCalling: true));
        Add((tile, texts) => tile.Show(wolves, tigers, "1d 6h 23m", texts.GetTranslation("Events.EndsInNonFormat"), share: 0.55f, isLeftBoosted: true));
        Add((tile, texts) => tile.Show(chickens, pigs, "13h 59min 56s", texts.GetTranslation("Events.EndsInNonFormat"), share: 0.4f, isLeftBoosted: false));
        foreach (var (look, unclaimed, isLocked) in new[] { (TournamentLook.DamageDealer, 0, true), (TournamentLook.DamageDealer, 2, false),
            (TournamentLook.BullseyeBlitz, 0, false) })
        {
            var made = TournamentTile.Build();
            sheet.Children.Add(made);
            shown.Add(texts =>
            {
                var tile = made.Require<TournamentTile>();
                if (isLocked) tile.ShowLocked(look, texts.Format("AT.WidgetWins", 25));
                else tile.Show(look, "14h 32m 10s", 1307, 1338, unclaimed);
            });
        }
        return Opened(Localization.English, sheet, texts => shown.ForEach(show => show(texts)));

        void Add(Action<WorldClashTile, Localization> show)
        {
            var made = WorldClashTile.Build();
            sheet.Children.Add(made);
            shown.Add(texts => show(made.Require<WorldClashTile>(), texts));
        }
    }

    public static Picture Face(int index) => Portraits.PortraitOf(People[index % People.Length].Face);

    public static string Name(int index) => People[index % People.Length].Name;

    public static SceneObject Opened(string language, SceneObject screen, Action<Localization> show) =>
        new("Page") { Components = { Placement.Fill(), new CanvasLayer(), new Opening(language, show) }, Children = { screen } };

    private sealed class Opening(string language, Action<Localization> show) : Component
    {
        [Inject] private readonly Localization texts = null!;

        protected override void OnStart()
        {
            texts.SetLanguage(language);
            show(texts);
        }
    }
}
