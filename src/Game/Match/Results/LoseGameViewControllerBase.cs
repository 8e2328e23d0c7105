using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Results;

/// <summary>Base of the controllers after a defeat: moves the camera to the fallen player and offers a rewarded video.</summary>
public abstract class LoseGameViewControllerBase(LoseGameDependencies dependencies)
    : ResultViewController<LoseGameView>(dependencies.Screens, dependencies.Loading, dependencies.Advertisements)
{
    public const string AssetName = "LoseGameView";

    private const float FadeSeconds = 0.6f; // three times: fade out, black, fade in
    private const float RiseSeconds = 8;
    private const string DoublePlacement = "LoseDoubleMoney";

    /// <summary>Localization keys of the video button and of the hint above it.</summary>
    protected abstract (string Button, string Hint) TextKeys { get; }

    protected abstract string RvPlacement { get; }

    /// <summary>Hides the offered video.</summary>
    protected virtual bool IsRvHidden => false;

    /// <summary>A defeat pays money. It is an error if there is none.</summary>
    protected virtual bool PaysMoney => true;

    /// <summary>The rewards and losses of the defeat.</summary>
    protected abstract LostCurrencies CacheLostCurrencies();

    /// <summary>Called after the video was watched; opens what it has promised.</summary>
    protected abstract Task HandleRvWatched();

    /// <param name="Consolation">The reward for the defeat.</param>
    /// <param name="FromFeats">The part of it that feats have earned.</param>
    /// <param name="Lost">What is lost unless the player watches the video.</param>
    protected readonly record struct LostCurrencies(RewardOffer? Consolation = null, int FromFeats = 0, ItemReward? Lost = null);

    public async Task Show()
    {
        var view = Create(AssetName);
        var (consolation, fromFeats, lost) = CacheLostCurrencies();
        if (consolation is null && PaysMoney) Log.Error("gameResultCurrencyData is null");
        await LookAtPlayer();
        if (View != view) return; // the player has left in the meantime
        Present();
        view.Localize(TextKeys.Button, TextKeys.Hint, IsRvHidden);
        view.ShowLoser(dependencies.Combat.GetPlayerBattleItems(EquipmentSlotType.Bow) with { Weapon = null });
        view.OnRvClicked += () => WatchVideo().Forget();
        if (!IsRvHidden) Advertisements.HandleRvSourceShown(RvPlacement);
        var points = dependencies.Leagues.IsUnlocked ? dependencies.LeaguePoints.TemporaryExp : 0;
        List<ItemReward> changes = [new(Constants.Currencies.LeaguePoints, points)]; // league points for damage are kept after a defeat
        if (lost is not null) changes.Add(lost with { Amount = -lost.Amount });
        view.Show(
            consolation,
            dependencies.Feats.IsEnabled ? fromFeats : 0,
            changes.FindAll(static change => change.Amount != 0),
            wish => dependencies.Doubling.TryMultiply(wish.Offer.Reward, wish.TotalMultiplier, DoublePlacement)).Forget();
    }

    /// <summary>Shows the fallen player for a moment. The result is shown even without cameras.</summary>
    private async Task LookAtPlayer()
    {
        if (dependencies.Registry.GetData<CamerasController>(CamerasController.Id) is not { } cameras) return;
        try { await cameras.SetLoseGameCameraActive(FadeSeconds, (4, 8), RiseSeconds); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error("The camera could not be moved to the player", error); }
    }

    private async Task WatchVideo()
    {
        if (!TryLeave()) return;
        if (!await Advertisements.ShowRewarded(RvPlacement))
        {
            ReenableButtons();
            return;
        }
        try { await HandleRvWatched(); }
        catch (Exception error)
        {
            Log.Error($"The reward of a watched video failed: {RvPlacement}", error);
            await LoadMainMenu();
        }
    }
}
