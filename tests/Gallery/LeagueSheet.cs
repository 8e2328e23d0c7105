using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The screens of the leagues, opened in the same way as in the game, for players with suitable progress.</summary>
internal static class LeagueSheet
{
    public static readonly BattleItemsSet HeroItems = new(new("RamhornBowRare", 7, 3), null, new("SportsUniformRare", 5));

    public static IEnumerable<Entry> All =>
    [
        Open("league", 4, 0.62f, static screens => screens.ShowUiElement<LeagueScreen>(UILayer.MiddlePopup)),
        Open("league-full", 4, 1, static screens => screens.ShowUiElement<LeagueScreen>(UILayer.MiddlePopup)),
        Open("league-last", 11, 0.4f, static screens => screens.ShowUiElement<LeagueScreen>(UILayer.MiddlePopup)),
        Open("league-claim", 4, 0.62f, static screens =>
        {
            screens.ShowUiElement<LeagueScreen>(UILayer.MiddlePopup);
            screens.ShowUiElement<MilestoneClaimScreen>(UILayer.FrontPopup, static screen => screen.Show(1, static () => { }).Forget());
        }),
        Open("league-taken", 4, 0.62f, static screens =>
        {
            screens.ShowUiElement<LeagueScreen>(UILayer.MiddlePopup);
            var claim = screens.ShowUiElement<MilestoneClaimScreen>(UILayer.FrontPopup, static screen => screen.Show(1, static () => { }).Forget());
            claim.View.TakeButton.PointerClick(default);
        }) with { Seconds = 0.8 },
        Open("league-all", 6, 0, static screens => screens.ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup)),
        Open("league-final", 11, 1, static screens => screens.ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup).Celebrate().Forget()) with { Seconds = 4 },
        Open("league-promotion", 6, 0, static screens => screens.ShowUiElement<AllLeaguesScreen>(UILayer.FrontPopup).Celebrate().Forget()) with
        {
            Seconds = 4.4,
        },
    ];

    /// <summary>Gives the menu's player a fixed identity.</summary>
    public static void Meet(Scope services, int wins)
    {
        services.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false }); // no question covers the picture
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
        Join(services, wins / 7, 0.44f);
    }

    /// <summary>Moves the player into a league and to a share of its points; the first reward there is claimed.</summary>
    public static void Join(Scope services, int league, float share)
    {
        var (leagues, experience, save) =
            (services.Get<LeaguesSystem>(), services.Get<LeaguesExperienceManager>(), services.Get<LeagueSaveDataManager>().SaveData);
        while (save.LeagueIndex < league) leagues.PromoteToNextLeague();
        experience.AddExp(experience.GetFullLeagueExperience(league - 1) + (long)(share * experience.Curve.SpanOf(league)) - experience.Exp,
            TransactionPayload.Default);
        save.LeagueLevelRewardsClaimed[0] = save.MilestoneIndex > 0;
    }

    /// <summary>Gives the player points that have not been shown yet, as after a match.</summary>
    public static void Win(Scope services, int points)
    {
        services.Get<LeaguesExperienceManager>().AddTemporaryExp(points);
        services.Get<LeaguesExperienceManager>().AddExp(points, TransactionPayload.Default);
    }

    private static MenuEntry Open(string name, int league, float share, Action<UiManager> open) => new(name, GameState.MainMenu)
    {
        Prepare = services =>
        {
            Meet(services, wins: 30);
            Join(services, league, share);
            services.Get<LeagueSaveDataManager>().SaveData.FinalLeagueCompleted = services.Get<LeaguesSystem>().IsMaxLevel && share >= 1;
        },
        Then = game => open(game.Get<UiManager>()),
        Seconds = 1.5,
    };
}
