using System.Text;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Features.FeaturePreviews;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Items;
using Farshot.Game.Tests.Menu;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Screens;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class FeaturePreviewTests : IDisposable
{
    private readonly ReturningPlayer player = new();

    public FeaturePreviewTests() => player.Serve("FeaturePreviewConfiguration", """{ "IsEnabled": true }""");

    public void Dispose() => player.Dispose();

    [Fact]
    public void Unlocked_feature_gives_its_gift_once()
    {
        using (var game = player.Start())
        {
            var (previews, gems) = (game.Get<FeaturePreviewSystem>(), game.Get<InventoryManager>().GemsWallet);
            Assert.False(previews.HasReadyToClaim);
            game.Loop.Enter(() =>
            {
                game.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
                var twice = (previews.ClaimEntry(FeatureId.Leagues), previews.ClaimEntry(FeatureId.Leagues));
                Assert.Equal((true, false), twice);
                Assert.False(previews.ClaimEntry(FeatureId.DailyTasks));
            });
            Assert.Equal(50, gems.Balance);
        }
        using (var game = player.Start()) Assert.Contains(game.Get<FeaturePreviewSystem>().Entries,
            static entry => entry is { Feature: FeatureId.Leagues, State: FeaturePreviewEntryState.Claimed });
    }

    [Fact]
    public void Every_feature_unlocked_by_wins_is_announced()
    {
        using var game = player.Start();
        FeatureId[] others = [FeatureId.PlayMatch, FeatureId.ShopMoney, FeatureId.ShopGems]; // available from the start, or by another rule
        Assert.Equal(Enum.GetValues<FeatureId>().Except(others), game.Get<FeaturePreviewSystem>().Entries.Select(static entry => entry.Feature));
    }

    [Fact]
    public void Collected_features_keep_their_position()
    {
        using MenuGame menu = new(wins: 0);
        menu.Get<RemoteConfigsManager>().Change<FeaturePreviewConfiguration>(static config => config with { IsEnabled = true });
        using var calm = menu.Get<SchedulerSystem>().DelayPopups(); // the first prize of the league would open above it
        menu.Do(() => menu.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular));
        menu.Do(() => menu.Get<UIService>().ShowScreen(menu.Get<UIService>().CreateScreen<FeaturePreviewPopupViewController>(nameof(FeaturePreviewPopupViewController)), UILayer.MiddlePopup));
        menu.Game.Step(60);
        var rows = menu.Game.World.GetAll<FeaturePreviewPopupViewController>().Single().Rows;
        var before = Names();
        menu.Game.Click(rows.Children[0].GetInTree<Button>()!.Object);
        menu.Game.Step(5);
        Assert.Null(rows.Children[0].GetInTree<Button>());
        Assert.Equal(before, Names());

        string[] Names() => [.. rows.Children.Select(static row => row.Find("Title")!.Require<Label>().Text)];
    }

    /// <summary>The record of a player with all features, or with none, and what is left of it after a start.</summary>
    [Theory]
    [InlineData(400, "{}", true, true)]
    [InlineData(0, "{}", false, true)]
    [InlineData(400, """{ "Initialized": true }""", false, true)] // from before the flag
    [InlineData(400, """{ "Initialized": true, "LedgerBoundToGameplayStats": false }""", true, true)]
    [InlineData(0, """{ "Initialized": true, "LedgerBoundToGameplayStats": false }""", false, false)]
    [InlineData(400, """{ "Initialized": true, "LedgerBoundToGameplayStats": false, "ClaimedEntries": { "Leagues": true } }""", false, false)]
    public void Players_who_had_all_features_from_the_start_see_no_preview(int wins, string record, bool isDisabled, bool isBound)
    {
        player.PutSave("GamesProgress", Encoding.UTF8.GetBytes($$"""{"GamesPlayed":500,"GamesWon":{{wins}},"Version":1}"""));
        player.PutSave("FeaturePreview", Encoding.UTF8.GetBytes(record));
        using (var game = player.Start())
        {
            Assert.Equal(isDisabled, game.Get<FeaturePreviewSystem>().Entries.Count == 0);
            game.Quit();
        }
        var saved = JObject.Parse(Encoding.UTF8.GetString(player.Save("FeaturePreview")));
        Assert.Equal((isDisabled, isBound), ((bool)saved["IsPermanentlyDisabled"]!, (bool)saved["LedgerBoundToGameplayStats"]!));
        Assert.Equal(8, ((JObject)saved["ClaimedEntries"]!).Count);
    }
}
