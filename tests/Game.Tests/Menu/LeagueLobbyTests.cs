using System.Numerics;
using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Core.Texts;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Features.Leagues.Screens;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Menu.Lobby;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Xunit;

namespace Farshot.Game.Tests.Menu;

/// <summary>The league in the lobby, from the player's view.</summary>
public sealed class LeagueLobbyTests
{
    [Fact]
    public void League_points_of_a_win_are_animated_in_the_table_and_then_the_milestone()
    {
        using MenuGame game = new(2, static services => services.Add<LastMatch>());
        var widget = game.Game.World.GetAll<LeagueWidgetView>().Single();
        game.StepUntil(() => !widget.IsUnfolded && game.Get<LeaguesExperienceManager>().TemporaryExp == 0);
        Assert.Equal(game.Get<LeaguesPlayerPlaceCalculator>().GetPlayerPlace() + 1, widget.Table.Number);
        Assert.True(widget.Table.Own!.Object.IsActiveInTree); // also in the folded table
        Assert.True(widget.Risen.Active);
        Assert.True(widget.Call.Active); // a reward is available
        game.Game.Step(30);
        Assert.Null(Open<LeagueScreen>(game)); // the first milestone of a career does not open the league
        game.Do(() => game.Get<LeaguesExperienceManager>().AddExp(1300, TransactionPayload.Default));
        game.Do(() => game.States.SetState(GameState.Armory));
        game.Game.Step(60);
        game.Do(() => game.States.SetState(GameState.MainMenu));
        game.StepUntil(() => Open<LeagueScreen>(game) is not null); // the second one does
        widget = game.Game.World.GetAll<LeagueWidgetView>().Single();
        game.Game.Step(30);
        Assert.Equal(100, Open<LeagueScreen>(game)!.View.Rows.Children.Count);
        game.Game.Click(Open<LeagueScreen>(game)!.View.CloseButton.Object);
        game.StepUntil(() => Open<LeagueScreen>(game) is null);
        game.Game.Step(30);
        game.Game.Click(widget.Call); // a part of the sign lies outside the board
        game.StepUntil(() => Open<LeagueScreen>(game) is not null);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void League_table_scrolls_and_the_players_row_returns_to_the_players_place()
    {
        using MenuGame game = new(2, static services => services.Add<HalfWay>());
        var widget = game.Game.World.GetAll<LeagueWidgetView>().Single();
        game.Game.Step(30);
        game.Game.Click(widget.FoldButton.Object);
        game.Game.Step(30);
        Assert.Equal(3, Shown().Length); // the player between two rivals
        var own = Shown().Single(row => row.Name.Text == game.Get<GameplayManager>().PlayerName);
        game.Do(() => widget.Table.Scroll.Roll(2));
        game.Game.Step(30);
        Assert.DoesNotContain(own, Shown().Where(row => row.Transform.WorldPosition.Y > widget.Table.Transform.WorldPosition.Y));
        game.Do(() => widget.Table.Scroll.Roll(-2));
        game.Game.Step(30);
        game.Game.Click(own.Object);
        game.StepUntil(() => Open<LeagueScreen>(game) is not null);
        game.Game.Step(30);
        Assert.InRange(Open<LeagueScreen>(game)!.View.List.Progress.Y, 0.3f, 0.7f);
        Assert.Empty(game.Game.Errors);

        PersonRow[] Shown() => [.. widget.Object.GetAllInTree<PersonRow>().Where(static row => row.Object.IsActiveInTree)];
    }

    [Fact]
    public void Arrow_reverses_smoothly_when_the_table_is_folded_at_once()
    {
        using MenuGame game = new(2);
        var widget = game.Game.World.GetAll<LeagueWidgetView>().Single();
        game.Do(() => widget.Fold(isUnfolded: true));
        game.Game.Step(2);
        game.Do(() => widget.Fold(isUnfolded: false));
        game.Game.Step(1);
        Assert.InRange(Vector3.Transform(Vector3.UnitX, widget.Arrow.Transform.Rotation).Y, 0.1f, 1); // it points up when unfolded, down now
    }

    [Fact]
    public void Points_without_a_better_place_count_up_in_the_folded_table()
    {
        using MenuGame game = new(2);
        var (widget, places) = (game.Game.World.GetAll<LeagueWidgetView>().Single(), game.Get<LeaguesPlayerPlaceCalculator>());
        game.Do(() => widget.Climb(30, places.GetPlaceWith(0), default));
        for (var frame = 0; frame < 120; frame++)
        {
            game.Game.Step(1);
            Assert.False(widget.IsUnfolded);
        }
        Assert.StartsWith("30", widget.Table.Own!.Score.Text);
    }

    [Fact]
    public void Tap_on_the_locked_league_names_its_requirement()
    {
        using MenuGame game = new();
        game.Game.Step(30); // everything moves to its final position
        game.Game.Click(game.Game.World.GetAll<LeagueWidgetView>().Single().Object);
        game.Game.Step(10);
        Assert.True(game.Game.Shows(game.Get<Localization>().Format("HomeScreen.UnlockAfterNWins", 1)));
        Assert.Null(Open<LeagueScreen>(game));
    }

    [Fact]
    public void No_point_hangs_over_the_lobby_after_a_table_covered_it_while_they_flew()
    {
        using MenuGame game = new(2);
        var (widget, places) = (game.Game.World.GetAll<LeagueWidgetView>().Single(), game.Get<LeaguesPlayerPlaceCalculator>());
        game.Do(() => widget.Climb(30, places.GetPlaceWith(0), default));
        game.StepUntil(() => widget.Points.Object.Children.Count > 0);
        game.Game.Step(20);
        game.Do(() => game.Get<LobbyTab>().SetHeavyElementsActive(false)); // as the tables of events do on slow machines
        game.Game.Step(60);
        game.Do(() => game.Get<LobbyTab>().SetHeavyElementsActive(true));
        game.Game.Step(120);
        Assert.Empty(widget.Points.Object.Children);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Leaving_the_league_animation_early_keeps_the_points()
    {
        using MenuGame game = new(2, static services => services.Add<LastMatch>());
        game.StepUntil(() => game.Game.World.GetAll<LeagueWidgetView>().Single().IsUnfolded);
        game.Do(() => game.States.SetState(GameState.Armory));
        game.Game.Step(60);
        Assert.Equal((0, 1), (game.Get<LeaguesExperienceManager>().TemporaryExp, game.Get<LeagueSaveDataManager>().SaveData.MilestoneTemporaryIndex));
        Assert.Null(Open<LeagueScreen>(game));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Milestone_is_claimed_in_its_popup_which_stays_open_without_a_video()
    {
        using MenuGame game = new(2);
        game.Do(() => game.Get<LeaguesExperienceManager>().AddExp(1300, TransactionPayload.Default));
        game.Do(() => game.Get<UiManager>().ShowUiElement<LeagueScreen>(UILayer.MiddlePopup));
        game.Game.Step(30);
        var (money, before) = (game.Get<InventoryManager>().MoneyWallet, game.Get<InventoryManager>().MoneyWallet.Balance);
        Assert.Equal(0.26f, Open<LeagueScreen>(game)!.View.Bar.Find("Fill")!.Require<BarFill>().FillAmount, 0.01f);
        var milestone = game.Game.World.GetAll<LeagueRewardsBlock>().Single().Object.Children[0];
        game.Game.Click(milestone);
        game.StepUntil(() => Open<MilestoneClaimScreen>(game) is not null);
        game.Game.Step(30);
        var view = Open<MilestoneClaimScreen>(game)!.View;
        game.Get<AdvertisementsManager>().Behaviour = VideoBehaviour.StaysAway;
        game.Game.Click(view.VideoButton.Object);
        Assert.Equal((before, true), (money.Balance, view.TakeButton.IsInteractable));
        game.Game.Click(view.TakeButton.Object);
        game.StepUntil(() => Open<MilestoneClaimScreen>(game) is null);
        Assert.Equal(before + 300, money.Balance);
        Assert.False(game.Game.World.GetAll<LeagueRewardsBlock>().Single().Object.Children[0].Require<RewardBubble>().Button.IsInteractable);
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Completed_league_promotes_once_despite_repeated_clicks()
    {
        using MenuGame game = new(2, static services => services.Add<QuickLook>());
        game.Do(() => game.Get<LeaguesExperienceManager>().AddExp(5100, TransactionPayload.Default));
        var (save, inventory) = (game.Get<LeagueSaveDataManager>().SaveData, game.Get<InventoryManager>());
        var (money, cards) = (inventory.MoneyWallet.Balance, CardsOf(inventory));
        game.Do(() => game.Get<UiManager>().ShowUiElement<LeagueScreen>(UILayer.MiddlePopup));
        game.Game.Step(30);
        var promote = Open<LeagueScreen>(game)!.View.PromoteButton;
        game.Game.Click(promote.Object);
        game.Do(() => game.Get<LeaguesPromotePipelineController>().ExecutePromotePipeline().Forget());
        game.StepUntil(() => game.Game.World.GetAll<RewardScreenView>() is [{ Cards.Children.Count: 2 }]); // money and gems that were left unclaimed
        game.Game.Step(30);
        game.Game.Click(game.Game.World.GetAll<RewardScreenView>().Single().ExitButton.Object);
        game.StepUntil(() => Open<AllLeaguesScreen>(game) is not null);
        Assert.Equal((1, 0, false), (save.LeagueIndex, save.MilestoneIndex, promote.Object.Active));
        Assert.True(inventory.MoneyWallet.Balance >= money + 600); // twice 300 on the way, and the contents of the chest
        Assert.InRange(CardsOf(inventory) - cards, 1, 8); // four cards; several of a new item count one more
        Assert.DoesNotContain(true, save.LeagueLevelRewardsClaimed);
        game.StepUntil(() => Open<AllLeaguesScreen>(game) is null); // the animation closes automatically
        Assert.Null(Open<AllLeaguesScreen>(game));
        Assert.Empty(game.Game.Errors);
    }

    [Fact]
    public void Last_league_completes_once_and_has_no_successor()
    {
        using MenuGame game = new(2, static services => services.Add<QuickLook>());
        var (experience, save) = (game.Get<LeaguesExperienceManager>(), game.Get<LeagueSaveDataManager>().SaveData);
        game.Do(() =>
        {
            while (!game.Get<LeaguesSystem>().IsMaxLevel) game.Get<LeaguesSystem>().PromoteToNextLeague();
            experience.AddExp(experience.GetFullLeagueExperience(save.LeagueIndex) + 1, TransactionPayload.Default);
        });
        List<long> cards = [CardsOf(game.Get<InventoryManager>())];
        for (var press = 0; press < 2; press++)
        {
            game.Do(() => game.Get<LeaguesPromotePipelineController>().ExecutePromotePipeline().Forget());
            game.Game.Step(200);
            foreach (var given in game.Game.World.GetAll<RewardScreenView>()) game.Do(given.Object.Destroy);
            game.Game.Step(200);
            cards.Add(CardsOf(game.Get<InventoryManager>()));
        }
        Assert.Equal((11, true), (save.LeagueIndex, save.FinalLeagueCompleted));
        Assert.True(cards[1] > cards[0]);
        Assert.Equal(cards[1], cards[2]);
        Assert.Empty(game.Game.Errors);
    }

    private static T? Open<T>(MenuGame game) where T : UiElement => game.Get<UiManager>().GetUiElement<T>();

    private static long CardsOf(InventoryManager inventory) => inventory.GetItems().Sum(static item => item.Amount + 1L);

    /// <summary>Completes the presentation of chests immediately.</summary>
    private sealed class QuickLook : ICasesPresentation
    {
        public Task Show(OpenedCase opened) => Wait.NextFrame();
    }

    /// <summary>Points of a match that have not been shown to the player yet.</summary>
    private sealed class LastMatch(LeaguesExperienceManager experience) : IStart
    {
        public void Start()
        {
            experience.AddTemporaryExp(1300);
            experience.AddExp(1300, TransactionPayload.Default);
        }
    }

    /// <summary>Puts the player into the middle of the first league.</summary>
    private sealed class HalfWay(LeaguesExperienceManager experience) : IStart
    {
        public void Start() => experience.AddExp(2500, TransactionPayload.Default);
    }
}
