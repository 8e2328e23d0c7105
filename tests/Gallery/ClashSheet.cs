using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>The screens of World Clash, in the middle of a weekend.</summary>
internal static class ClashSheet
{
    public static readonly Entry[] All =
    [
        new WorldEntry("clash-teams", static () => Teams(isFirst: true), 1.2),
        new WorldEntry("clash-teams-open", static () => Teams(isFirst: null), 1.2),
        new WorldEntry("clash-teams-german", static () => Teams(isFirst: false, "DE"), 1.2),
        new WorldEntry("clash", static () => Board(isOwnBoosted: true), 1.2),
        new WorldEntry("clash-rewards", static () => Rewards(isClaimable: true), 2.5),
        new WorldEntry("clash-rewards-german", static () => Rewards(isClaimable: false, "DE"), 2.5),
        new WorldEntry("clash-wait", Waiting, 1.2),
        new WorldEntry("event-tiles", Tiles, 1.5),
        new WorldEntry("clash-race-german", static () => Board(isOwnBoosted: null, "DE"), 1.2),
    ];

    /// <summary>Each with a face of the cast.</summary>
    public static readonly Farshot.Game.Items.Persons.People Portraits = new();

    private static readonly (string Name, string Face)[] People =
    [
        ("Mara", "mara"), ("Kofi", "amadou"), ("Lin", "lin"), ("Old Tom", "old_tom"), ("Freya", "freya"), ("Kenji", "kenji"), ("Ife", "grandma_ife"), ("Rosa", "rosa"),
        ("Samira", "samira"), ("Baako", "baako"), ("Ines", "ines"), ("Tomo", "kenji"), ("Lotte", "mara"), ("Ayo", "amadou"), ("Petra", "freya"), ("Juan", "robin"),
        ("Noor", "samira"), ("Hugo", "old_tom"), ("Yuna", "lin"), ("Paula", "rosa"),
    ];

    public static SceneObject Teams(bool? isFirst, string language = Localization.English)
    {
        var screen = TeamSelectionTemplate.Build();
        return Opened(language, screen, texts =>
        {
            var view = screen.Require<TeamSelectionView>();
            view.SetTeams(ClashTeamLook.Wolves, ClashTeamLook.Tigers);
            view.Timer.Text = texts.Format("Events.StartsIn", "14h 32m");
            view.SetJoined(69, [.. Enumerable.Range(0, 15).Select(static i => i % 5 is 0 or 2 or 3
                ? new ClashJoiner(Name(i), Face(i), ClashTeamLook.Wolves, ClashTeamLook.Cold)
                : new ClashJoiner(Name(i), Face(i), ClashTeamLook.Tigers, ClashTeamLook.Hot))]);
            view.Hand.Active = true;
            view.Select(isFirst, isMoving: false);
        });
    }

    public static SceneObject Waiting()
    {
        var screen = ClashWaitView.Build();
        return Opened(Localization.English, screen, texts =>
        {
            var view = screen.Require<ClashWaitView>();
            view.Show(ClashTeamLook.Sharks, ClashTeamLook.Hot);
            view.Timer.Text = texts.Format("Events.StartsIn", "14h 32m");
        });
    }

    public static SceneObject Board(bool? isOwnBoosted, string language = Localization.English)
    {
        var screen = ClashBoardTemplate.Build();
        return Opened(language, screen, texts =>
        {
            var view = screen.Require<ClashBoardView>();
            if (isOwnBoosted == true) view.SetTeams(ClashTeamLook.Wolves, ClashTeamLook.Tigers, 281, 300);
            else view.SetTeams(ClashTeamLook.Tigers, ClashTeamLook.Wolves, 301, 280, isHot: true);
            view.Timer.Text = texts.Format("Events.EndsIn", "1d 06h");
            view.PhaseTimer.Text = "42:18";
            view.SetPoints(118_426_330, 103_905_112, isMoving: false);
            view.SetBoost(isOwnBoosted);
            view.Own.SetBar(isOwnBoosted == true ? 0.7f : 0.62f, isOwnBoosted == true ? "42:18" : "3.7M / 6M");
            view.Other.SetBar(0.48f, "2.9M / 6M");
            ClashBoardView.Fill(view.Own, Members(0, 1_284_930));
            ClashBoardView.Fill(view.Other, Members(7, 1_102_480));
            view.SetOwn(38, new("Robin", ClashSheet.Portraits.PortraitOf("robin"), 184_260));
        });
    }

    public static SceneObject Rewards(bool isClaimable, string language = Localization.English)
    {
        var screen = ClashRewardsView.Build();
        return Opened(language, screen, texts =>
        {
            var view = screen.Require<ClashRewardsView>();
            view.Timer.Text = texts.Format("Events.EndsIn", "1d 06h");
            Prize money = new(CurrencyIcons.Money, "12,400"), silver = new(ChestIcons.Silver, "1"), gold = new(ChestIcons.GoldChest, "1");
            view.Show(
            [
                new(LeagueIcons.All[11], texts.GetTranslation("WC.Mission.First"), [new(CurrencyIcons.Gems, "250"), new(ChestIcons.Super, "1")]),
                new(LeagueIcons.All[8], texts.Format("WC.Mission.HighScore", 10), [new(CurrencyIcons.Gems, "125"), gold]),
                new(LeagueIcons.All[5], texts.Format("WC.Mission.HighScore", 25), [money, gold]),
                new(LeagueIcons.All[2], texts.Format("WC.Mission.HighScore", 50), [new(CurrencyIcons.Money, "7,440"), silver], IsDone: true, IsNew: true),
                new(StatIcons.CombatPower, texts.Format("WC.Mission.AllBoosters", "300,000"), [new(CurrencyIcons.Money, "3,720"), silver], IsDone: true),
                new(StatIcons.CombatPower, texts.Format("WC.Mission.AllBoosters", "800,000"), [new(CurrencyIcons.Money, "7,440"), silver], IsDone: true, IsNew: true),
                new(StatIcons.CombatPower, texts.Format("WC.Mission.AllBoosters", "1.5M"), [new(CurrencyIcons.Gems, "50"), gold]),
                new(SignIcons.Clock, texts.Format("WC.Mission.SingleBooster", "250,000"), [new(CurrencyIcons.Money, "3,720"), silver], IsDone: true),
                new(SignIcons.Clock, texts.Format("WC.Mission.SingleBooster", "600,000"), [new(CurrencyIcons.Gems, "25"), silver]),
            ], isTeamAhead: isClaimable, isClaimable);
        });
    }

    /// <summary>Both events as the lobby shows them, in all their states.</summary>
    public static SceneObject Tiles()
    {
        SceneObject sheet = new("Sheet") { Components = { Placement.Fill(), new Surface { Skin = new CliffsSkin() }, new GridGroup { CellSize = new(LobbyWidget.Width, LobbyWidget.Height), Spacing = new(56, 90), Columns = 4, Alignment = new(0.5f, 0.8f) } } };
        List<Action<Localization>> shown = [];
        Add(static (tile, texts) => tile.Show(ClashTeamLook.Wolves, ClashTeamLook.Tigers, texts.Format("WC.UnlockIn", 20), isLocked: true));
        Add(static (tile, texts) => tile.Show(ClashTeamLook.Cats, ClashTeamLook.Sharks, "2d 14h"));
        Add(static (tile, texts) => tile.Show(ClashTeamLook.Wolves, ClashTeamLook.Tigers, texts.GetTranslation("WC.Choose"), isCalling: true));
        Add(static (tile, texts) => tile.Show(ClashTeamLook.Wolves, ClashTeamLook.Tigers, "1d 06h", share: 0.55f, isLeftBoosted: true));
        Add(static (tile, texts) => tile.Show(ClashTeamLook.Chickens, ClashTeamLook.Pigs, "1d 06h", share: 0.4f, isLeftBoosted: false));
        foreach (var (look, unclaimed, isLocked) in new[] { (TournamentLook.DamageDealer, 0, true), (TournamentLook.DamageDealer, 2, false), (TournamentLook.BullseyeBlitz, 0, false) })
        {
            var made = TournamentTile.Build();
            sheet.Children.Add(made);
            shown.Add(_ =>
            {
                var tile = made.Require<TournamentTile>();
                if (isLocked) tile.ShowLocked(look, 25);
                else tile.Show(look, "14h 32m", 1307, 1338, unclaimed);
            });
        }
        return Opened(Localization.English, sheet, texts => shown.ForEach(show => show(texts)));

        void Add(Action<ClashTile, Localization> show)
        {
            var made = ClashTile.Build();
            sheet.Children.Add(made);
            shown.Add(texts => show(made.Require<ClashTile>(), texts));
        }
    }

    public static Picture Face(int index) => Portraits.PortraitOf(People[index % People.Length].Face);

    public static string Name(int index) => People[index % People.Length].Name;

    public static SceneObject Opened(string language, SceneObject screen, Action<Localization> show) =>
        new("Page") { Components = { Placement.Fill(), new CanvasLayer(), new Opening(language, show) }, Children = { screen } };

    private static ClashMember[] Members(int first, int most) =>
        [.. Enumerable.Range(0, 20).Select(i => new ClashMember(Name(i + first), Face(i + first), (int)(most * MathF.Pow(0.91f, i)) - i * 137 % 1000))];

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
