using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Core;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Header;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Chests;

/// <summary>
/// Presentation of opened chests in the treasure hall: the player taps to open the chest and to draw each card, then sees an
/// overview. Money flies to its counter.
/// </summary>
public sealed class CasesPresentationManager(
    World world,
    AssetCache assets,
    Wardrobe wardrobe,
    UIService ui,
    UiOverlaySwitcher picture,
    ItemCardDataProvider cards,
    AudioManager audio,
    HapticsManager haptics,
    HeaderBar header,
    AnalyticsManager analytics) : ICasesPresentation
{
    private const float MusicLevel = -10; // decibels: keeps the chest's sounds in the foreground
    private const float SecondsToAll = 0.6f;

    private readonly HashSet<CurrencyType> won = [];
    private bool isCovered;

    public async Task Show(OpenedCase opened)
    {
        using var counters = header.PauseCounters(); // the money was booked before the chest opens
        var show = ui.CreateScreen<ChestShow>(nameof(ChestShow));
        ui.ShowScreen(show, UILayer.Overlay);
        try { await Play(opened, show); }
        catch (OperationCanceledException) when (show.IsDestroyed) { } // the screen was closed from outside
        finally { show.Dispose(); }
    }

    private async Task Play(OpenedCase opened, ChestShow show)
    {
        var covered = isCovered ? show.Curtain.Cover(1, seconds: 0) : show.Curtain.Cover(1);
        var looks = await Task.WhenAll(opened.Rewards.Select(cards.GetReward));
        List<(ItemReward Reward, RewardLook Look)> rewards = [.. opened.Rewards.Zip(looks)];
        using AssetClaims models = new(assets);
        var stage = await TryBuildStage(Constants.Chests.GetPodAssetName(opened.Case.Id), models)
            ?? await TryBuildStage(Constants.Chests.ChestSilverAssetName, models);
        await covered;
        using (audio.Duck(MusicLevel))
        using (picture.TakePicture())
        {
            try
            {
                if (stage is not null) world.Persistent.Children.Add(stage);
                show.Stage = stage?.Require<ChestStage>();
                await Open(opened, rewards, show);
            }
            finally { stage?.Destroy(); }
        }
        show.Content.Active = false;
        foreach (var reward in opened.Rewards)
            if (CurrencyHelper.TryGetCurrency(reward, out var currency)) won.Add(currency);
        isCovered = opened.HasNext(); // the next chest follows at once
        if (isCovered) return;
        foreach (var currency in won) header.Particles?.RunAnimation(currency, show.Transform.WorldPosition).Forget();
        won.Clear();
        await show.Curtain.Cover(0);
    }

    private async Task Open(OpenedCase opened, List<(ItemReward Reward, RewardLook Look)> rewards, ChestShow show)
    {
        var (id, opening) = (opened.Case.Id, $"{Guid.NewGuid()}");
        analytics.Send("cases.open_case", ("CaseId", id), ("Amount", rewards.Count), ("Guid", opening));
        show.Present(opened.Case.Name, rewards.Count);
        show.Curtain.Cover(0).Forget();
        show.Stage?.Drop();
        var left = rewards.Count;
        foreach (var (reward, look) in rewards)
        {
            await show.NextCardButton.WaitForClick(show.WhileAlive);
            haptics.PlayAction(HapticsAction.UIAccrualOneReward);
            show.Take(look, --left);
            Report(reward);
        }
        await show.NextCardButton.WaitForClick(show.WhileAlive);
        haptics.PlayAction(HapticsAction.UITap);
        RewardLook[] all = [.. rewards.Select(static card => card.Look)];
        show.ShowAll(all);
        foreach (var reward in opened.Rewards) Report(reward);
        await Wait.Seconds(SecondsToAll, cancel: show.WhileAlive);
        show.ShowClose(opened.DoublingPlacement is null ? [] : all, opened.DoublingPlacement);
        await show.CloseButton.WaitForClick(show.WhileAlive);
        await show.Curtain.Cover(1);
        analytics.Send("cases.close", ("CaseId", id), ("Guid", opening));

        void Report(ItemReward reward) =>
            analytics.Send("cases.tap_get_item", ("CaseId", id), ("ItemId", reward.ItemId), ("Amount", reward.Amount), ("Guid", opening));
    }

    private async Task<SceneObject?> TryBuildStage(string chest, AssetClaims models)
    {
        try
        {
            return ChestStage.Build(chest, await TreasureHall.LoadModels(models, chest), wardrobe);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"The scene of the chest {chest} could not be built", error);
            return null;
        }
    }
}
