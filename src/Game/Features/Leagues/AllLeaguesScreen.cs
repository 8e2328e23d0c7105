using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues;

/// <summary>The way from the lowest league to the highest, and the ceremony when the player gets a step further.</summary>
public sealed class AllLeaguesScreen : AbstractScreen
{
    private const float Middle = 5000; // so much room round a league that it stands in the middle of the screen

    [Inject] private readonly LeaguesConfigsProvider configs = null!;
    [Inject] private readonly LeagueSaveDataManager saves = null!;
    [Inject] private readonly LeaguesExperienceManager experience = null!;
    [Inject] private readonly LeagueRewardsManager rewards = null!;
    [Inject] private readonly ItemsCombatHelper combat = null!;
    [Inject] private readonly LeagueReports reports = null!;

    public required AllLeaguesView View { get; set; }
    public required LeagueAdvance Advance { get; set; }

    /// <summary>Plays the step that the player has just made, and goes.</summary>
    public async Task Celebrate()
    {
        var (isLast, league) = (saves.SaveData.FinalLeagueCompleted, saves.SaveData.LeagueIndex);
        View.Title.Key = isLast ? "Leagues.Completed" : "Leagues.Promoted";
        View.Hero.Show("robin", "victory", combat.GetPlayerBattleItems(EquipmentSlotType.Bow)).Forget();
        await Wait.NextFrame(WhileRunning); // the list has its height by then
        View.MakeRoomAbove(View.Leagues[league]);
        await Advance.Play(isLast ? league : league - 1).Completion(WhileRunning);
        Leave();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        for (var league = 0; league < configs.Leagues.Count; league++) Add(league).Forget();
        View.BackButton.OnPointerClick += Leave;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        View.Title.Key = "Leagues.All";
        View.List.Enabled = true;
        View.ShowCurrent(saves.SaveData.FinalLeagueCompleted ? View.Leagues.Count : saves.SaveData.LeagueIndex);
        ScrollToPlayer().Forget();
        reports.Send("screen_open");
    }

    private async Task Add(int league)
    {
        var step = View.Add();
        step.Show(league, experience.GetFullLeagueExperience(league));
        step.ShowPrize(await rewards.GetPrizePicture(league));
    }

    private async Task ScrollToPlayer()
    {
        await Wait.NextFrame(WhileRunning);
        View.List.BringIntoView(View.Leagues[saves.SaveData.LeagueIndex].Object.Require<Placement>(), seconds: 0, Middle);
    }

    private void Leave()
    {
        reports.Send("screen_close");
        Close();
    }
}
