using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Leagues;

/// <summary>List of all leagues, and the promotion ceremony that is played in it.</summary>
public sealed class AllLeaguesScreen : AbstractScreen
{
    private const float Middle = 5000; // padding round a league, so that any league can be centred on the screen

    [Inject] private readonly LeaguesConfigsProvider configs = null!;
    [Inject] private readonly LeagueSaveDataManager saves = null!;
    [Inject] private readonly LeaguesExperienceManager experience = null!;
    [Inject] private readonly LeagueRewardsManager rewards = null!;
    [Inject] private readonly ItemsCombatHelper combat = null!;
    [Inject] private readonly LeagueReports reports = null!;

    public required AllLeaguesView View { get; set; }
    public required LeagueAdvance Advance { get; set; }

    /// <summary>Plays the promotion to the present league, then closes.</summary>
    public async Task Celebrate()
    {
        var (isLast, league) = (saves.SaveData.FinalLeagueCompleted, saves.SaveData.LeagueIndex);
        View.Title.Key = isLast ? "Leagues.Completed" : "Leagues.Promoted";
        View.Hero.Show("robin", "victory", combat.GetPlayerBattleItems(EquipmentSlotType.Bow)).Forget();
        await Wait.NextFrame(WhileRunning); // the list has its height from the next frame on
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
