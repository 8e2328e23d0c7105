using Farshot.Engine;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Items.Persons;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Publisher;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Controller of the leaderboard tab: fills it, animates the player's progress after a match, and grants the keys at the end.</summary>
public sealed class SurvivalLeaderboard : Component
{
    private static readonly (string Movement, string Weapon)[] Poses =
        [("axe_idle", "LifeguardAxe"), ("spear_idle", "SpartanSpearUncommon"), ("bow_idle", "TraditionalEnglishBowUncommon")];

    [Inject] private readonly SurvivalEventLifecycleController controller = null!;
    [Inject] private readonly SurvivalConfigsProvider configs = null!;
    [Inject] private readonly SurvivalScoreManager scores = null!;
    [Inject] private readonly SurvivalSaveDataManager save = null!;
    [Inject] private readonly IRewardsManager rewards = null!;
    [Inject] private readonly RewardPresentation presentation = null!;
    [Inject] private readonly IPersonsProvider persons = null!;
    [Inject] private readonly PersonClothes clothes = null!;
    [Inject] private readonly ItemsCombatHelper equipment = null!;
    [Inject] private readonly MyAvatarManager portrait = null!;
    [Inject] private readonly SurvivalReports reports = null!;
    [Inject] private readonly Localization texts = null!;

    private bool isFinal; // the shown places are the final ones

    private SurvivalLeaderboardPage View => Object.Require<SurvivalLeaderboardPage>();

    protected override void OnCreate()
    {
        View.ClaimButton.OnPointerClick += Claim;
        Object.GetInParents<SurvivalLobbyScreen>()!.ExitButton.OnPointerClick += () =>
        {
            if (isFinal) Claim(); // leaving the final places claims the prize, too, also from another tab
        };
        Object.Add(new EverySecond(() =>
        {
            var isOver = controller.State is EventState.CompleteRequired;
            View.Timer.Text = controller.Describe(texts);
            View.Timer.Object.Parent!.Active = View.Timer.Text.Length > 0;
            if (isOver && !isFinal) ShowMembers(); // the round has ended while the tab was open
            if (View.ClaimButton.Object.Active != isOver) View.SetFinished(isOver, scores.OwnPrize > 0);
        }));
    }

    protected override void OnEnable()
    {
        ReportPrize("lb_open");
        View.ShowKeys(configs.MetaSettings.LbResultKeysPrizes);
        ShowMembers();
        ShowProgress();
    }

    private void ShowMembers()
    {
        isFinal = controller.State is EventState.CompleteRequired;
        var people = persons.GetPersonsHolder(PersonsUsagePlace.Survival);
        var members = scores.GetCurrentMemberScores();
        View.Show([.. members.Select(member => PersonOf(member) is { } person
            ? new Survivor(person.Name, person.Avatar, member.Score) : new Survivor(texts.GetTranslation("InGame.Player"), portrait.Shown, member.Score, IsPlayer: true))]);
        for (var i = 0; i < View.Leaders.Count; i++)
        {
            var (movement, weapon) = Poses[i];
            var person = PersonOf(members[i]);
            View.Leaders[i].Show(person?.Body ?? "robin", movement, person is null
                ? equipment.GetPlayerBattleItems(EquipmentSlotType.Bow) with { Weapon = new(weapon) } : clothes.Of(person, weapon)).Forget();
        }

        PersonInfo? PersonOf(SurvivalMember member) => member.IsPlayer ? null : people.GetPerson(member.PersonId ?? 0);
    }

    private void ReportPrize(string name) => reports.Send(name, scores.OwnPrize is > 0 and var prize ? [("CurrentPrize", $"{prize}")] : []);

    /// <summary>Shown once after each match.</summary>
    private void ShowProgress()
    {
        var data = save.SaveData;
        if (!data.NeedsShowLeaderboard) return;
        var before = Math.Max(0, scores.Score - data.LastPointsWon);
        (data.NeedsShowLeaderboard, data.LastPointsWon) = (false, 0);
        save.Save();
        if (controller.State is EventState.Active) View.Climb(scores.GetPlayerPlace(before), scores.GetPlayerPlace(), before, scores.Score);
    }

    private void Claim()
    {
        if (controller.State is not EventState.CompleteRequired) return;
        isFinal = false; // the page is kept for the next round
        var keys = scores.OwnPrize;
        ReportPrize("lb_claim");
        save.SaveData.HasFinished = true; // saved first, so that the prize is granted only once
        save.Save();
        ItemReward[] won = [new(Constants.Currencies.SurvivalKeys, keys)];
        if (keys > 0) rewards.TryReceive(won, new(Placements.HeadshotEventFinish)); // both events share one name in the analytics
        controller.CheckState();
        presentation.Show(won).Forget();
        Object.GetInParents<SurvivalLobbyScreen>()!.Close();
    }
}
