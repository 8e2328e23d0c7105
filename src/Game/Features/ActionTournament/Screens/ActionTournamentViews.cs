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
        Add<TournamentStartView>(ActionTournamentViewType.Promo, TournamentStartView.Build);
        Add<TournamentStartView>(ActionTournamentViewType.StartEvent, TournamentStartView.Build);
        Add<TournamentStartView>(ActionTournamentViewType.Tutorial, TournamentStartView.Build);
        Add<TournamentPointsView>(ActionTournamentViewType.MatchReward, TournamentPointsView.Build);
        Add<TournamentPrizesView>(ActionTournamentViewType.EventReward, TournamentPrizesView.Build);
        Add<CostumeStoreView>(ActionTournamentViewType.Store, CostumeStoreView.Build);
        Add<TournamentTableView>(ActionTournamentViewType.Leaderboard, TournamentTableView.Build);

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
