using Farshot.Engine;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Controller of the waiting screen: fills in the player's team.</summary>
public sealed class WorldClashCompetitionWaitController : Component
{
    [Inject] private readonly WorldClashDataModel model = null!;
    [Inject] private readonly WorldClashStatusProvider status = null!;
    [Inject] private readonly WorldClashAnalyticsService analytics = null!;
    [Inject] private readonly WorldClashFlow flow = null!;

    private WorldClashCompetitionWaitView View => Object.Require<WorldClashCompetitionWaitView>();

    protected override void OnCreate() => View.HelpButton.OnPointerClick += () => flow.ShowHelp().Forget();

    protected override void OnEnable()
    {
        analytics.SendCompetitionWaitPopUpOpen();
        if (model.Player is { } player) View.Show(WorldClashTeamLook.Of(status.PlayerTeam), WorldClashTeamLook.ToneOf(player.OnFirstTeam));
    }
}
