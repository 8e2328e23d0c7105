using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.ActionTournament;
using Farshot.Game.Features.ActionTournament.Saves;
using Farshot.Game.Features.ActionTournament.Screens;
using Farshot.Game.Features.Rating;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Items;
using Farshot.Game.Items.Views;
using Farshot.Game.Match.Feats;
using Farshot.Game.Shop.Popups;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Screens;

namespace Farshot.Gallery;

/// <summary>The screens of the action tournament, in both of its colours.</summary>
internal static class TournamentSheet
{
    public static readonly Entry[] All =
    [
        Played("tournament-invitation", static _ => { }),
        Played("tournament-table", static game => Join(game).Forget()),
        Played("tournament-lobby", static game => Look(game).Forget()),
        new WorldEntry("action-start", static () => Start(TournamentLook.DamageDealer), 1.5),
        new WorldEntry("action-start-german", static () => Start(TournamentLook.BullseyeBlitz, "DE"), 1.5),
        new WorldEntry("action-promo", static () => Start(TournamentLook.DamageDealer, unlockWins: 25), 1.5),
        new WorldEntry("action-help", static () => Start(TournamentLook.BullseyeBlitz, isHelp: true), 1.5),
        new WorldEntry("action-table", static () => Table(TournamentLook.BullseyeBlitz), 1.9),
        new WorldEntry("action-table-german", static () => Table(TournamentLook.DamageDealer, "DE"), 1.5),
        new WorldEntry("action-points", static () => Points(TournamentLook.DamageDealer), 3.5),
        new WorldEntry("action-store", static () => Store(TournamentLook.DamageDealer), 1.5),
        new WorldEntry("action-store-german", static () => Store(TournamentLook.BullseyeBlitz, "DE"), 1.5),
        new WorldEntry("action-store-over", static () => Store(TournamentLook.BullseyeBlitz, isOver: true), 1.5),
        new WorldEntry("action-prizes", static () => Prizes(TournamentLook.BullseyeBlitz, 1), 2.9),
        new WorldEntry("action-prizes-last", static () => Prizes(TournamentLook.DamageDealer, 50), 2.9),
        new WorldEntry("action-prizes-german", static () => Prizes(TournamentLook.DamageDealer, 2, "DE"), 2.9),
    ];

    /// <summary>The real tournament in the lobby of a player with 30 won duels.</summary>
    private static MenuEntry Played(string name, Action<HeadlessGame> then) => new(name, GameState.MainMenu)
    {
        HasTournament = true,
        Prepare = static services =>
        {
            services.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { IsEnabled = false });
            services.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { PriorityOrder = [] });
            services.Get<RemoteConfigsManager>().Change<WorldClashMainConfig>(static config => config with { UnlockWinsCount = int.MaxValue });
            LeagueSheet.Meet(services, wins: 30);
        },
        Then = then,
        Seconds = 8,
    };

    private static async Task Join(HeadlessGame game)
    {
        await Close<ActionTournamentStartView>(game);
        game.Get<ActionTournamentScoringModel>().AddPoints(1338);
    }

    private static async Task Look(HeadlessGame game)
    {
        await Join(game);
        await Close<ActionTournamentLeaderboardView>(game);
    }

    private static async Task Close<T>(HeadlessGame game) where T : UiScreenBase
    {
        await Wait.Until(() => game.World.GetAll<T>().Exists(static view => view.Object.Parent!.Get<UiContainer>() is not null));
        game.World.GetAll<T>()[^1].Close();
    }

    private static readonly int[] Thresholds = [60, 240, 540, 840, 1200, 1620, 2040, 2580, 3180, 3900];

    public static SceneObject Start(TournamentLook look, string language = Localization.English, int? unlockWins = null, bool isHelp = false)
    {
        var screen = ActionTournamentStartView.Build(look);
        return ClashSheet.Opened(language, screen, _ =>
        {
            var view = screen.Require<ActionTournamentStartView>();
            ActionFeatsHolder feats = new();
            (ActionFeat, int)[] counted = look.IsHot
                ? [(ActionFeat.DamageDealer, 12), (ActionFeat.FlawlessKill, 15), (ActionFeat.SkullCrusher, 18)]
                : [(ActionFeat.PrecisionStrike, 12), (ActionFeat.Bullseye, 15), (ActionFeat.DoubleHeadshot, 18)];
            view.Timer!.Text = "1d 23h";
            view.SetFeats([.. counted.Select(feat => (feats.Find(feat.Item1)!, feat.Item2))]);
            view.Thresholds.SetReward(CurrencyIcons.Money, "1 240");
            view.Thresholds.Show(0, Thresholds);
            if (isHelp) view.ShowAsHelp();
            else if (unlockWins is { } wins) view.ShowAsAnnouncement(wins);
            view.Figure.Show("robin", look.IsHot ? "axe_hold" : "bow_hold", Costume(look).Worn(look.IsHot ? EquipmentSlotType.Axe : EquipmentSlotType.Bow))
                .Forget();
        });
    }

    public static SceneObject Points(TournamentLook look)
    {
        var screen = ActionTournamentWinScreenView.Build(look);
        return ClashSheet.Opened(Localization.English, screen, _ => screen.Require<ActionTournamentWinScreenView>().Show(45));
    }

    public static SceneObject Table(TournamentLook look, string language = Localization.English)
    {
        var screen = ActionTournamentLeaderboardView.Build(look);
        return ClashSheet.Opened(language, screen, _ =>
        {
            var view = screen.Require<ActionTournamentLeaderboardView>();
            view.Timer!.Text = "14h 32m";
            view.SetPlaces([.. Enumerable.Range(1, 50).Select(Place)]);
            view.SetOwn(Place(12));
            view.Thresholds.SetReward(CurrencyIcons.Gems, "50");
            view.Thresholds.Show(1338, Thresholds);
            view.SetUnclaimed(2);
            view.Figure.Show("robin", "hand_raise", Costume(look).Worn(EquipmentSlotType.Bow) with { Weapon = null }).Forget();
        });

        static TournamentPlace Place(int place) => place == 12
            ? new(place, "Robin", ClashSheet.Portraits.PortraitOf("robin"), 1338, Rewards(place), IsPlayer: true)
            : new(place, ClashSheet.Name(place + 2), ClashSheet.Face(place + 2), (int)(2310 * MathF.Pow(0.957f, place)) + place * 7 % 11, Rewards(place));

        static Prize[] Rewards(int place) => place switch
        {
            1 => [new(CurrencyIcons.Money, "31 000"), new(CurrencyIcons.Gems, "300"), new(ChestIcons.Super, "1")],
            2 => [new(CurrencyIcons.Money, "22 000"), new(CurrencyIcons.Gems, "200"), new(ChestIcons.GoldChest, "2")],
            3 => [new(CurrencyIcons.Money, "12 400"), new(CurrencyIcons.Gems, "100"), new(ChestIcons.GoldChest, "1")],
            < 6 => [new(CurrencyIcons.Money, "9 920"), new(ChestIcons.Silver, "3")],
            < 11 => [new(CurrencyIcons.Money, "6 200"), new(ChestIcons.Silver, "2")],
            _ => [new(CurrencyIcons.Money, "1 240")],
        };
    }

    public static SceneObject Store(TournamentLook look, string language = Localization.English, bool isOver = false)
    {
        var screen = ActionTournamentStoreView.Build(look);
        return ClashSheet.Opened(language, screen, texts =>
        {
            var (view, costume) = (screen.Require<ActionTournamentStoreView>(), Costume(look));
            view.Title.Key = costume.NameKey;
            view.Timer!.Text = "14h 32m";
            view.Shards.SetValue(3, animate: false);
            view.Exchange.Prepare(138, 138, 200, 1);
            ActionTournamentStoreCard.State[] states = [new(true, 0, 5, 5, 1, 1284), new(false, 1, 5, 3), new(false, 0, 5, 3), new(true, 0, 6, 6, 1, 1120),
                new(false, 4, 6, 2)];
            foreach (var (card, state) in view.Cards.Zip(states)) card.Show(ItemPicture.PathOf(costume.GetItem(card.Slot)), state, shards: 3);
            if (isOver) view.ShowFinalOffer();
            view.Figure.Show("robin", "axe_aim", costume.Worn(EquipmentSlotType.Axe), missing: costume.GlassesId).Forget();
        });
    }

    public static SceneObject Prizes(TournamentLook look, int place, string language = Localization.English)
    {
        var screen = ActionTournamentRewardsView.Build(look);
        return ClashSheet.Opened(language, screen, _ =>
        {
            var view = screen.Require<ActionTournamentRewardsView>();
            RewardLook[] all =
            [
                new(CurrencyIcons.Money, "Item.Money", RarityType.Unknown, place > 10 ? 1240 : 31_000, IsCurrency: true),
                new(CurrencyIcons.Gems, "Item.Gems", RarityType.Unknown, 300, IsCurrency: true),
                new(ChestIcons.Super, "Chest.Super", RarityType.Unknown, 1),
                new(ChestIcons.GoldChest, "Chest.Gold", RarityType.Unknown, 1), // not claimed for points
            ];
            view.Show(place, all[..(place switch { 1 => 3, > 10 => 1, _ => 4 })]);
            view.Celebrate();
            view.ShowFighter(Costume(look).Worn(EquipmentSlotType.Axe)).Forget();
        });
    }

    /// <summary>The player takes part in a tournament of hard hits.</summary>
    public static void Join(Scope services, int points)
    {
        var save = services.Get<ActionTournamentEventSaveManager>().SaveData;
        (save.IsStarted, save.CurrentTournamentType) = (true, ActionTournamentType.DamageDealer);
        services.Get<ActionTournamentScoringModel>().SetCurrentTournament(ActionTournamentType.DamageDealer);
        services.Get<ActionTournamentStoreModel>().CalculateCostumeConfig(ActionTournamentType.DamageDealer, 0);
        services.Get<ActionTournamentScoringModel>().AddPoints(points);
    }

    private static CostumeItemSet Costume(TournamentLook look) =>
        ActionTournamentCostumes.GetCostumeConfig(look.IsHot ? ActionTournamentType.DamageDealer : ActionTournamentType.BullseyeBlitz, 0)!;
}
