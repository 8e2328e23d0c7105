using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Controller of the rewards screen: shows the missions of the week and grants their rewards at the end.</summary>
public sealed class WorldClashRewardsController : Component
{
    [Inject] private readonly WorldClashLifecycleController controller = null!;
    [Inject] private readonly WorldClashDataModel model = null!;
    [Inject] private readonly WorldClashTimeModel time = null!;
    [Inject] private readonly WorldClashMissionsModel missions = null!;
    [Inject] private readonly WorldClashRewardGiver rewards = null!;
    [Inject] private readonly WorldClashRewardSaveManager save = null!;
    [Inject] private readonly CasesManager chests = null!;
    [Inject] private readonly HeaderBar header = null!;
    [Inject] private readonly Localization texts = null!;

    private WorldClashRewardsView View => Object.Require<WorldClashRewardsView>();

    protected override void OnCreate() => View.ClaimButton.OnPointerClick += () => Claim().Forget();

    protected override void OnEnable()
    {
        Refresh(controller.State);
        controller.OnStateChanged += Refresh; // the week may end while the screen is open
    }

    protected override void OnDisable() => controller.OnStateChanged -= Refresh;

    private void Refresh(EventState _)
    {
        var seen = missions.GetNewCompletedMissions();
        var isFirst = model.Player?.OnFirstTeam ?? true;
        var looks = WorldClashTeamLook.Of(model.Teams);
        View.ShowTeams(looks[isFirst], looks[!isFirst], model.Player is null || time.IsActiveByTime ? null : missions.IsInWinTeam);
        View.Show(
            [.. missions.AvailableMissions.Select(mission => new ClashMission(
                IconOf(mission),
                TextOf(mission),
                [.. missions.GetRewards(mission).Select(ShowPrize)],
                missions.CompletedMissions.Contains(mission),
                seen.Contains(mission.Id)))],
            rewards.HasUnfinishedRewards);
        foreach (var mission in seen) missions.MarkMissionAsShown(mission);
        missions.MarkMissionAsShown("TeamVictory");
    }

    /// <summary>
    /// Grants the rewards. The page stays open until all chests above it have been opened; the currency animations start after it has closed.
    /// </summary>
    private async Task Claim()
    {
        var (money, gems, place) = (save.SaveData.Money, save.SaveData.Gems, Transform.WorldPosition);
        View.ClaimButton.Object.Active = false;
        try
        {
            rewards.GiveRewards();
            await Wait.While(() => chests.IsOpening);
        }
        finally
        {
            if (rewards.HasUnfinishedRewards) View.ClaimButton.Object.Active = View.CloseButton.Object.Active = true; // claiming can be repeated now or later
            else View.Close();
        }
        await View.WaitUntilClosed();
        if (money > 0) header.Particles?.RunAnimation(CurrencyType.Money, place).Forget();
        if (gems > 0) header.Particles?.RunAnimation(CurrencyType.Gems, place).Forget();
    }

    private static Prize ShowPrize(ItemReward reward)
    {
        var icon = IconTable.Find(reward.ItemId);
        if (icon is null) Log.Error($"Couldn't find item data for {reward.ItemId}");
        return new(icon, $"{reward.Amount:N0}");
    }

    private string TextOf(MissionData mission) => mission is { Type: MissionType.HighScore, Value: 1 }
        ? texts.GetTranslation("WC.Mission.First")
        : texts.Format($"WC.Mission.{mission.Type}", $"{mission.Value:N0}");

    private static Picture IconOf(MissionData mission) => mission switch
    {
        { Type: MissionType.AllBoosters } => StatIcons.CombatPower,
        { Type: MissionType.SingleBooster } => SignIcons.Clock,
        { Value: 1 } => LeagueIcons.All[11],
        { Value: <= 10 } => LeagueIcons.All[8],
        { Value: <= 25 } => LeagueIcons.All[5],
        _ => LeagueIcons.All[2],
    };
}
