using Farshot.Engine;
using Farshot.Game.App.Connection;
using Farshot.Game.Core.Texts;
using Farshot.Game.Events;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.Survival.Saves;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Modes;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Survival.Screens;

/// <summary>Controller of the event's lobby: updates it every second and starts matches.</summary>
public sealed class SurvivalLobby : Component
{
    private static readonly Color TooDear = Color.Parse("#ff8d7a");

    [Inject] private readonly SurvivalEventLifecycleController controller = null!;
    [Inject] private readonly SurvivalConfigsProvider configs = null!;
    [Inject] private readonly SurvivalFlow flow = null!;
    [Inject] private readonly SurvivalEnergyManager energy = null!;
    [Inject] private readonly SurvivalSaveDataManager save = null!;
    [Inject] private readonly ISurvivalRankedManager survival = null!;
    [Inject] private readonly InternetCheckerPopup internet = null!;
    [Inject] private readonly UiManager ui = null!;
    [Inject] private readonly SurvivalReports reports = null!;
    [Inject] private readonly Localization texts = null!;
    [Inject] private readonly SoundManager sounds = null!;

    private bool isStarting;
    private bool wasActive;

    private SurvivalLobbyScreen View => Object.Require<SurvivalLobbyScreen>();
    private bool IsActive => controller.State is EventState.Active;

    protected override void OnCreate()
    {
        View.StartButton.OnPointerClick += () => StartMatch().Forget();
        View.HelpButton.OnPointerClick += () => flow.ShowLesson().Forget();
        View.Energy.MoreButton.OnPointerClick += () => OfferEnergy(isManual: true);
        Object.Add(new EverySecond(Refresh));
    }

    protected override void OnDisable() => wasActive = false; // only a round that ends while the page is open leads to the final places

    private void Refresh()
    {
        controller.CheckTimePoints();
        if (wasActive && controller.State is EventState.CompleteRequired) View.ForceTab(SurvivalFlow.Leaderboard); // the prize is claimed there
        wasActive = IsActive;
        energy.UpdateEnergy();
        var prizes = configs.MetaSettings;
        View.Timer.Text = controller.Describe(texts);
        View.Timer.Object.Parent!.Active = View.Timer.Text.Length > 0;
        View.Energy.Show(energy.Energy, energy.Max);
        View.Energy.Timer.Text = energy.TimeToNext is { } next
            ? $"{texts.Format("Survival.EnergyIn", configs.Energy.RegenAmount)} {Round(next)}" : "";
        (View.Keys.Text, View.Trophies.Text) = ($"+{prizes.MatchResultKeyPrizes[0]}", $"+{prizes.MatchResultPointsPrizes[0]}");
        (View.StartCost.Text, View.StartCost.Color) = ($"{energy.EntryCost}", energy.Energy < energy.EntryCost ? TooDear : Color.White);
        View.Energy.Object.Active = View.Prize.Active = IsActive;
        View.StartLook.IsUsable = controller.IsHeld;
        View.Hand.Active = IsActive && !save.SaveData.TutorialShown;
        View.SetTabLocked(SurvivalFlow.Leaderboard, controller.State is not (EventState.Active or EventState.CompleteRequired));
    }

    /// <summary>Whole minutes; below one minute, seconds.</summary>
    private string Round(TimeSpan span) =>
        span.TotalMinutes >= 1 ? texts.Format("Survival.Minutes", (int)span.TotalMinutes) : texts.Format("Survival.Seconds", (int)span.TotalSeconds);

    /// <summary>Spends the energy and starts a match. The energy is refunded if the match does not start.</summary>
    private async Task StartMatch()
    {
        if (controller.IsStartRequired) // a round has begun while the lobby was open
        {
            await flow.Enter();
            return;
        }
        if (isStarting || !IsActive || internet.TryShowPopup()) return;
        var cost = energy.EntryCost;
        var isPaid = energy.TrySpendEnergy(cost);
        reports.Send("match_start_click", ("IsSuccess", $"{isPaid}"), ("EnergyCost", cost));
        if (!isPaid)
        {
            OfferEnergy(isManual: false);
            return;
        }
        isStarting = true;
        var hasBegun = false;
        try
        {
            save.SaveData.TutorialShown = true;
            save.Save();
            sounds.Play("fight");
            hasBegun = await survival.StartMatch(cost);
            if (hasBegun) View.Close();
        }
        finally
        {
            isStarting = false;
            if (!hasBegun) energy.AddEnergy(cost);
        }
    }

    private void OfferEnergy(bool isManual)
    {
        if (!IsActive || ui.GetUiElement<EnergyOffersScreen>() is not null) return;
        reports.Send("en_popup_open", ("IsManual", $"{isManual}"));
        ui.ShowUiElement<EnergyOffersScreen>(UILayer.MiddlePopup);
    }
}
