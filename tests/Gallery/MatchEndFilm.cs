using Farshot.Engine;
using Farshot.Game.App.Ads;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Results;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

/// <summary>The last shot of a duel and everything after it, up to the result.</summary>
internal static class MatchEndFilm
{
    private const float AtHead = -0.9f; // degrees above the middle of the body
    private const double SecondsToResult = 9;

    public static IEnumerable<Entry> Films =>
        from end in new (string Name, bool IsWon, float Error)[] { ("match-won", true, 0), ("match-won-headshot", true, AtHead), ("match-lost", false, 4) }
        select new FilmEntry(end.Name, game => End(game, end.IsWon, end.Error), [.. Enumerable.Range(0, 32).Select(static i => i * 0.4)], Columns: 8)
        {
            Changes = services =>
            {
                if (!end.IsWon) services.Add<MatchFilm.Experience>(); // the very first duel cannot be lost
            },
        };

    /// <summary>A rematch: its video, the search, and the beginning of the duel.</summary>
    public static readonly FilmEntry Rematch = new("match-rematch", StartRematch, [.. Enumerable.Range(0, 20).Select(static i => i * 1.2)], Columns: 10)
    {
        Changes = static services => services.Add<MatchFilm.Experience>(),
    };

    private static async Task StartRematch(HeadlessGame game)
    {
        await End(game, isWon: false, error: 4);
        ChooseRematch(game).Forget();
    }

    private static async Task ChooseRematch(HeadlessGame game)
    {
        await Wait.Seconds(SecondsToResult);
        game.World.GetAll<LoseGameView>().Single().RvButton.PointerClick(default);
        await Wait.Until(() => game.World.GetAll<VideoScreen>().Any(static video => video.Close.Active));
        game.World.GetAll<VideoScreen>().Single().Close.Require<Button>().PointerClick(default);
    }

    private static async Task End(HeadlessGame game, bool isWon, float error)
    {
        await MatchFilm.Build(game, error);
        game.Get<RemoteConfigsManager>().Change<MatchGameplayConfig>(static config => config with { GuaranteedWins = 0 });
        var registry = game.Get<DataManager>();
        Character loser = isWon ? registry.GetData<Enemy>("Enemy")! : registry.GetData<Player>("Player")!;
        loser.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        registry.GetData<Enemy>("Enemy")!.EnemyController!.SetDifficulty(1000, 0); // certain, whatever a walk costs
        var weapon = (isWon ? registry.GetData<Player>("Player")!.PlayerController!.Weapon : registry.GetData<Enemy>("Enemy")!.EnemyController!.Weapon)!;
        var hasShot = false;
        weapon.OnShotStarted += _ => hasShot = true;
        await Wait.Until(() => hasShot);
    }
}
