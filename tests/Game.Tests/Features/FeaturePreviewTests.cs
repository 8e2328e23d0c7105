using Farshot.Game.Core;
using Farshot.Game.Features.FeaturePreviews;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class FeaturePreviewTests : IDisposable
{
    private readonly Player player = new();

    public FeaturePreviewTests() => player.Serve("FeaturePreviewConfiguration", """{ "IsEnabled": true }""");

    public void Dispose() => player.Dispose();

    [Fact]
    public void What_has_opened_brings_a_gift_once()
    {
        using (var game = player.Start())
        {
            var (previews, gems) = (game.Host.Services.Get<FeaturePreviewSystem>(), game.Host.Services.Get<InventoryManager>().GemsWallet);
            Assert.False(previews.HasReadyToClaim);
            game.Play(async () =>
            {
                game.Host.Services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
                var twice = await Task.WhenAll(previews.ClaimEntry(FeatureId.Leagues), previews.ClaimEntry(FeatureId.Leagues));
                Assert.Equal([true, false], twice);
                Assert.False(await previews.ClaimEntry(FeatureId.DailyTasks));
            });
            Assert.Equal(50, gems.Balance);
        }
        using (var game = player.Start()) Assert.Contains(game.Host.Services.Get<FeaturePreviewSystem>().Entries,
            static entry => entry is { Feature: FeatureId.Leagues, State: FeaturePreviewEntryState.Claimed });
    }

    [Fact]
    public void Who_knows_everything_already_is_told_nothing()
    {
        player.PutSave("GamesProgress", """{"GamesPlayed":500,"GamesWon":400,"Version":1}"""u8.ToArray());
        using var game = player.Start();
        Assert.Empty(game.Host.Services.Get<FeaturePreviewSystem>().Entries);
    }
}
