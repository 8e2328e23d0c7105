using Farshot.Engine;
using Farshot.Game.Events;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Controller of the waiting screen: fills in the player's team, and lets the player go on when the competition begins.</summary>
public sealed class WorldClashCompetitionWaitController : Component
{
    [Inject] private readonly WorldClashDataModel model = null!;
    [Inject] private readonly WorldClashTimeModel time = null!;
    [Inject] private readonly WorldClashAnalyticsService analytics = null!;
    [Inject] private readonly WorldClashFlow flow = null!;

    private WorldClashCompetitionWaitView View => Object.Require<WorldClashCompetitionWaitView>();

    protected override void OnCreate()
    {
        View.HelpButton.OnPointerClick += () => flow.ShowHelp().Forget();
        Object.Add(new EverySecond(() => View.SetStarted(time.IsCompeting)));
    }

    protected override void OnEnable()
    {
        analytics.SendCompetitionWaitPopUpOpen();
        if (model.Player is { } player) View.Show(WorldClashTeamLook.Of(model.Teams)[player.OnFirstTeam]);
    }
}
