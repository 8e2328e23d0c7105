using Farshot.Engine;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Registers the templates of all tournament screens, one for each tournament type with its theme.</summary>
public static class ActionTournamentViews
{
    private static readonly ActionTournamentType[] Types = [ActionTournamentType.DamageDealer, ActionTournamentType.BullseyeBlitz];

    public static void Install(ScopeBuilder services)
    {
        Add<ActionTournamentStartView>(ActionTournamentViewType.Promo, ActionTournamentStartView.Build);
        Add<ActionTournamentStartView>(ActionTournamentViewType.StartEvent, ActionTournamentStartView.Build);
        Add<ActionTournamentStartView>(ActionTournamentViewType.Tutorial, ActionTournamentStartView.Build);
        Add<ActionTournamentWinScreenView>(ActionTournamentViewType.MatchReward, ActionTournamentWinScreenView.Build);
        Add<ActionTournamentRewardsView>(ActionTournamentViewType.EventReward, ActionTournamentRewardsView.Build);
        Add<ActionTournamentStoreView>(ActionTournamentViewType.Store, ActionTournamentStoreView.Build);
        Add<ActionTournamentLeaderboardView>(ActionTournamentViewType.Leaderboard, ActionTournamentLeaderboardView.Build);

        void Add<T>(ActionTournamentViewType view, Func<TournamentLook, SceneObject> build) where T : ActionTournamentBaseView
        {
            foreach (var type in Types) services.Add(UiTemplate.Of<T>(() => Build(type), NameOf(view, type)));

            SceneObject Build(ActionTournamentType type)
            {
                var page = build(TournamentLook.Of(type));
                if (view is not ActionTournamentViewType.MatchReward) page.Add(new Theme(MenuMusicLocation.ActionTournament));
                return page;
            }
        }
    }

    public static string NameOf(ActionTournamentViewType view, ActionTournamentType type) => $"ActionTournament.{view}.{type}";
}
