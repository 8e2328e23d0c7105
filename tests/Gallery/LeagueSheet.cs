using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Gallery;

/// <summary>The screens of the leagues with people in them.</summary>
internal sealed class LeagueSheet(Action<LeagueSheet> open) : Component
{
    public static readonly BattleItemsSet HeroItems = new(new("RamhornBowRare", 7, 3), null, new("SportsUniformRare", 5));

    private static readonly Farshot.Game.Items.Persons.People Portraits = new();

    private static readonly (string Name, string Face)[] People =
    [
        ("Noor", "ines"), ("Baako", "baako"), ("Lotte", "freya"), ("Old Tom", "old_tom"), ("Lin", "lin"), ("Ayo", "amadou"), ("Rosa", "rosa"), ("Kenji", "kenji"),
        ("Grandma Ife", "grandma_ife"), ("Mara", "mara"), ("Samira", "samira"), ("Juan", "robin"),
    ];

    [Inject] private readonly Localization texts = null!;

    /// <summary>Makes the player of the menu the same person.</summary>
    public static void Meet(Scope services, int wins)
    {
        services.Get<RemoteConfigsManager>().Get<AppRaterRemoteConfig>().IsEnabled = false; // nobody is asked anything now
        var games = services.Get<GameplayManager>();
        games.SetPlayerName("Robin");
        for (var win = 0; win < wins; win++) games.AddWin(null, "", 100, 1, GameType.Regular);
        var inventory = services.Get<InventoryManager>();
        inventory.AddItem(Constants.Currencies.Money, 12_480, TransactionPayload.Default);
        inventory.AddItem(Constants.Currencies.Gems, 365, TransactionPayload.Default);
        foreach (var slot in new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses, EquipmentSlotType.Bow })
            if (inventory.GetEquippedItemIdByType(slot) is { Length: > 0 } worn) inventory.UnEquipItem(worn);
        foreach (var item in new[] { "SportsUniformRare", "RamhornBowRare" })
        {
            inventory.AddItem(item, 1, TransactionPayload.Default);
            inventory.EquipItem(item);
        }
    }

    public static SceneObject League()
    {
        var screen = LeagueScreenTemplate.Build();
        return Stand(screen, sheet =>
        {
            var view = screen.Require<LeagueScreenView>();
            view.ShowLeague(4, sheet.NameOf(4), "Robin");
            view.ShowProgress(0.62f, 416_820);
            view.AddMilestone(0.25f, isBelow: false).Show(CurrencyIcons.Money, "900", RewardBubble.State.Taken);
            view.AddMilestone(0.5f, isBelow: true).Show(CurrencyIcons.Gems, "150", RewardBubble.State.Ready);
            view.AddMilestone(0.75f, isBelow: false).Show(CurrencyIcons.Money, "900", RewardBubble.State.Ahead);
            long[] points = [556_850, 553_904, 549_371, 545_012, 541_690, 538_233, 534_870, 530_126, 527_400, 523_318, 519_077, 515_540];
            for (var i = 0; i < points.Length; i++) view.AddMember().Show(i + 1, People[i].Name, LeagueLight.Write(points[i]), Face(People[i].Face));
            view.Own.Show(38, "Robin", LeagueLight.Write(416_820), Face("robin"));
            view.Hero.Show("robin", "bow_idle", HeroItems).Forget();
        });
    }

    /// <summary>The league is full: the way up is open.</summary>
    public static SceneObject Full()
    {
        var stand = League();
        stand.Components.Add(new LeagueSheet(static sheet =>
        {
            var view = sheet.Object.GetInTree<LeagueScreenView>()!;
            view.ShowProgress(1, 556_851);
            view.Own.Show(1, "Robin", LeagueLight.Write(556_851), Face("robin"));
            foreach (var (row, place) in view.Rows.GetAllInTree<PersonRow>().Select(static (row, place) => (row, place)).ToArray()) row.Medal.Show(place + 2);
            view.ShowPromotion(isPossible: true);
        }));
        return stand;
    }

    /// <summary>A reward on the way through the league, as it is or doubled for a video.</summary>
    public static SceneObject Claim()
    {
        var screen = MilestoneClaimTemplate.Build();
        var stand = League();
        stand.Components.Add(new LeagueSheet(_ =>
        {
            stand.Children.Add(screen);
            screen.Require<MilestoneClaimView>().Show(CurrencyIcons.Gems, 150, 2);
        }));
        return stand;
    }

    public static SceneObject All()
    {
        var screen = AllLeaguesTemplate.Build();
        return Stand(screen, sheet =>
        {
            var view = screen.Require<AllLeaguesView>();
            sheet.Fill(view);
            view.Title.Text = sheet.texts.GetTranslation("Leagues.All");
            view.ShowCurrent(6);
        });
    }

    /// <summary>The whole ceremony, from the start.</summary>
    public static SceneObject Advance()
    {
        var screen = AllLeaguesTemplate.Build();
        return Stand(screen, sheet =>
        {
            var view = screen.Require<AllLeaguesView>();
            sheet.Fill(view);
            view.Title.Text = sheet.texts.GetTranslation("Leagues.Promoted");
            view.ShowCurrent(6);
            view.Steps.Require<Placement>().Position = new(0, -790);
            view.Hero.Show("robin", "victory", HeroItems).Forget();
            screen.Require<LeagueAdvance>().Play(6);
        });
    }

    /// <summary>The player has just come to the first league of gold.</summary>
    public static SceneObject Promotion()
    {
        var screen = AllLeaguesTemplate.Build();
        return Stand(screen, sheet =>
        {
            var view = screen.Require<AllLeaguesView>();
            sheet.Fill(view);
            view.Title.Text = sheet.texts.GetTranslation("Leagues.Promoted");
            view.ShowCurrent(6);
            view.Steps.Require<Placement>().Position = new(0, -790);
            view.Hero.Show("robin", "victory", HeroItems).Forget();
            screen.Require<LeagueAdvance>().Celebrate(view.Leagues[6]);
        });
    }

    private static readonly long[] Totals = [5_000, 19_650, 62_575, 188_345, 556_851, 1_636_574, 4_800_162, 14_069_475, 41_228_562, 120_804_687, 353_962_733, 1_037_115_808];

    private void Fill(AllLeaguesView view)
    {
        for (var league = 0; league < Totals.Length; league++)
            view.Add().Show(league, NameOf(league), Totals[league], league < 4 ? ChestIcons.Silver : league < 8 ? ChestIcons.GoldChest : ChestIcons.Super);
    }

    /// <summary>Puts people into the small table of the lobby.</summary>
    public static void Fill(LeagueWidgetView view, Localization texts)
    {
        view.ShowLeague(4, texts.GetTranslation("Leagues.Rank5"), ChestIcons.GoldChest);
        (string, long, Picture?)[] members = [.. People.Select(static (person, i) => (person.Name, 441_700L - i * 3_722 - i * i % 5 * 210, (Picture?)Face(person.Face)))];
        view.ShowMembers(members, ("Robin", 408_930, Face("robin")), first: 31);
    }

    public static Picture Face(string body) => Portraits.PortraitOf(body);

    public string NameOf(int league) => texts.GetTranslation($"Leagues.Rank{league + 1}");

    protected override void OnStart() => open(this);

    private static SceneObject Stand(SceneObject screen, Action<LeagueSheet> open) => new("Stand") { Components = { Placement.Fill(), new CanvasLayer(), new LeagueSheet(open) }, Children = { screen } };
}
