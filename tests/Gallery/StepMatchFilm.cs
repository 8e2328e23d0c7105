using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Levels;
using Farshot.Game.Config.Loading;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Ladder;

namespace Farshot.Gallery;

/// <summary>How the matches beside the ladder begin, and their first shot.</summary>
internal static class StepMatchFilm
{
    public static IEnumerable<Entry> Films =>
        from kind in new[] { SceneNames.Tutorial, SceneNames.Tournament, SceneNames.Survival }
        select new FilmEntry($"begin-{kind.ToLowerInvariant()}", game => Begin(game, kind), [.. Enumerable.Range(0, 24).Select(static i => i * 0.5)], Columns: 8);

    private static async Task Begin(HeadlessGame game, string kind)
    {
        var services = game.Host.Services;
        services.Get<TournamentsManager>().ComputeTemporaryLevelInfo();
        await services.Get<LoadingManager>().Load(services.Get<LevelsConfig>().GetLevelData(kind)!.LoadingData, autoHideLoadingScreen: false);
        var registry = services.Get<DataManager>();
        await Wait.Until(() => registry.GetData<Player>("Player")?.PlayerController?.Target is not null);
        MatchFilm.Play(game, registry.GetData<Player>("Player")!.PlayerController!, error: 0).Forget();
    }
}
