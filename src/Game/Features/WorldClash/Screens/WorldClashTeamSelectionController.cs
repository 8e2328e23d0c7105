using Farshot.Engine;
using Farshot.Game.Events;
using Farshot.Game.Features.WorldClash.Saves;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Controller of the team selection: registers the player in the chosen team and shows the latest members.</summary>
public sealed class WorldClashTeamSelectionController : Component
{
    [Inject] private readonly WorldClashDataModel model = null!;
    [Inject] private readonly WorldClashLifecycleController controller = null!;
    [Inject] private readonly WorldClashAccountModel accounts = null!;
    [Inject] private readonly WorldClashEventSaveManager save = null!;
    [Inject] private readonly WorldClashAnalyticsService analytics = null!;
    [Inject] private readonly WorldClashFlow flow = null!;

    private WorldClashTeamSelectionView View => Object.Require<WorldClashTeamSelectionView>();

    protected override void OnCreate()
    {
        View.OnTeamChosen += model.RegisterPlayer;
        View.HelpButton.OnPointerClick += () => flow.ShowHelp().Forget();
        Object.Add(new EverySecond(() =>
        {
            if (controller.State is not EventState.Active) View.Close(); // another week may have begun while the computer was asleep
        }));
    }

    protected override void OnEnable()
    {
        analytics.SendMatchmakingPopUpOpen();
        View.SetTeams(WorldClashTeamLook.Of(model.Teams));
        (View.Hand.Active, View.StartHand.Active) = (!save.SaveData.TeamSelectionTutorialPassed, false);
        View.Select(model.Player?.OnFirstTeam, isMoving: false);
        ShowJoined();
        save.SaveData.TeamSelectionTutorialPassed = true;
        save.Save();
    }

    /// <summary>Shows the latest members, early in the selection.</summary>
    private void ShowJoined()
    {
        accounts.UpdateActiveBotsNames(0.1f);
        var looks = WorldClashTeamLook.Of(model.Teams);
        View.SetJoined(accounts.GetPlayerCount,
            [.. accounts.GetLastActiveBots().Reverse().Select(account => new ClashJoiner(account.Person.Name, account.Person.Avatar, looks[account.OnFirstTeam]))]);
    }
}
