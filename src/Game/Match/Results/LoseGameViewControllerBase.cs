using Farshot.Engine;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Core;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Match.Results;

/// <summary>Shows a defeat: the view comes to the fallen player, and a video makes some of it good.</summary>
public abstract class LoseGameViewControllerBase(LoseGameDependencies dependencies)
    : ResultViewController<LoseGameView>(dependencies.Screens, dependencies.Loading, dependencies.Advertisements)
{
    public const string AssetName = "LoseGameView";

    private const float FadeSeconds = 0.15f; // three times: into the dark, in it and out
    private const float RiseSeconds = 8;
    private const string DoublePlacement = "LoseDoubleMoney";

    protected LoseGameDependencies Dependencies { get; } = dependencies;

    /// <summary>The keys of the text on the button for the video, and of the one above it, where {0} is the opponent's name.</summary>
    protected abstract (string Button, string Hint) TextKeys { get; }

    protected abstract string RvPlacement { get; }

    /// <summary>Nobody is offered a video here.</summary>
    protected virtual bool IsRvHidden => false;

    /// <summary>What the defeat is about.</summary>
    protected abstract LostCurrencies CacheLostCurrencies();

    /// <summary>The video was watched: leads to where it was promised to lead.</summary>
    protected abstract Task HandleRvWatched();

    /// <param name="Consolation">What the player takes home.</param>
    /// <param name="FromFeats">How much of that feats have earned.</param>
    /// <param name="Lost">What is gone, unless he watches the video.</param>
    protected readonly record struct LostCurrencies(RewardOffer? Consolation = null, int FromFeats = 0, ItemReward? Lost = null);

    public async Task Show()
    {
        var view = Create(AssetName);
        var (consolation, fromFeats, lost) = CacheLostCurrencies();
        await LookAtPlayer();
        if (View != view) return; // the player has left meanwhile
        Present();
        view.Localize(TextKeys.Button, TextKeys.Hint, Dependencies.Games.EnemyName ?? "", IsRvHidden);
        view.ShowLoser(Dependencies.Combat.GetPlayerBattleItems(EquipmentSlotType.Bow) with { Weapon = null });
        view.OnRvClicked += () => WatchVideo().Forget();
        if (!IsRvHidden) Advertisements.HandleRvSourceShown(RvPlacement);
        var points = Dependencies.Leagues.IsUnlocked ? Dependencies.LeaguePoints.TemporaryExp : 0;
        List<ItemReward> changes = [new(Constants.Currencies.LeaguePoints, points)]; // whoever has struck keeps his points
        if (lost is not null) changes.Add(lost with { Amount = -lost.Amount });
        view.Show(
            consolation,
            Dependencies.Feats.IsEnabled ? fromFeats : 0,
            changes.FindAll(static change => change.Amount != 0),
            wish => Dependencies.Doubling.TryMultiply(wish.Offer.Reward, wish.TotalMultiplier, DoublePlacement)).Forget();
    }

    /// <summary>A result is told also where there is no camera for it.</summary>
    private async Task LookAtPlayer()
    {
        if (Dependencies.Registry.GetData<ICamerasController>(ICamerasController.Id) is not { } cameras) return;
        try { await cameras.SetLoseGameCameraActive(FadeSeconds, (4, 8), RiseSeconds); }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error("The view does not come to the fallen player", error); }
    }

    private async Task WatchVideo()
    {
        if (!TryLeave()) return;
        if (!await Advertisements.ShowRewarded(RvPlacement))
        {
            Stay();
            return;
        }
        try { await HandleRvWatched(); }
        catch (Exception error)
        {
            Log.Error($"A watched video led nowhere: {RvPlacement}", error);
            await LoadMainMenu();
        }
    }
}
