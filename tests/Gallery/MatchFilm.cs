using System.Numerics;
using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Modes;

namespace Farshot.Gallery;

/// <summary>The first duel of a new player, from the first moment of control, as shown on the screen.</summary>
internal static class MatchFilm
{
    public static readonly FilmEntry Film = new("match", static game => Build(game), [.. Enumerable.Range(0, 64).Select(static i => i * 0.4)], Columns: 8);

    /// <summary>Single moments of it: the player from behind while aiming, and when hit.</summary>
    public static IEnumerable<Entry> Stills =>
    [
        new FilmEntry("match-aim", static game => Build(game), [1.6], Columns: 1),
        new FilmEntry("match-blow", static game => Build(game), [9.3], Columns: 1),
    ];

    /// <summary>The same when the fighters walk between shots.</summary>
    public static readonly FilmEntry Walk = new("match-walk", BuildWalk, [.. Enumerable.Range(0, 80).Select(static i => i * 0.4)], Columns: 10);

    /// <summary>A duel of a player who has completed the first one: it takes several hits, and fighters walk after a hit.</summary>
    public static readonly FilmEntry Later = new("match-later", BuildWalk, [.. Enumerable.Range(0, 110).Select(static i => i * 0.3)], Columns: 11)
    {
        Changes = static services => services.Add<Experience>(),
    };

    /// <summary>The player is hit in every turn, and aims from one position after the other.</summary>
    public static IEnumerable<Entry> Stands =>
        from arena in new[] { "Miami", "Vermont", "Chicago", "Mojave", "Alaska", "Heaven" }
        select new FilmEntry($"stands-{arena}", game => BuildStands(game, arena), [.. Enumerable.Range(0, 84).Select(static i => (double)i)], Columns: 14);

    /// <summary>Missed shots: what the player sees of them.</summary>
    public static IEnumerable<Entry> Misses =>
        from miss in new Dictionary<string, float> { ["far-over"] = -9, ["over"] = -3, ["short"] = 4, ["far-short"] = 12 }
        select new FilmEntry($"miss-{miss.Key}", game => Build(game, miss.Value), [.. Enumerable.Range(0, 32).Select(static i => 3 + i * 0.2)], Columns: 16);

    private static Task BuildWalk(HeadlessGame game)
    {
        game.Get<RemoteConfigsManager>().Change<MovementSystemRemoteConfig>(static config => config with { MovementMinGamesWon = 0 });
        return Build(game);
    }

    private static async Task BuildStands(HeadlessGame game, string arena)
    {
        var services = game.Host.Services;
        services.Get<TournamentsManager>().DebugTournamentId = $"{arena}Tournament";
        await BuildWalk(game);
        var registry = services.Get<DataManager>();
        foreach (var fighter in new Character[] { registry.GetData<Player>("Player")!, registry.GetData<Enemy>("Enemy")! })
        {
            var health = fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!;
            health.SetMaxValue(10_000);
            health.SetValue(10_000);
        }
    }

    /// <param name="error">Error of the first shot in degrees, typical of a beginner.</param>
    public static async Task Build(HeadlessGame game, float error = 4)
    {
        var services = game.Host.Services;
        services.Get<AppLoader>().Run().Forget();
        var registry = services.Get<DataManager>();
        await Wait.Until(() => registry.GetData<Enemy>("Enemy")?.EnemyController?.Target is not null);
        var player = registry.GetData<Player>("Player")!.PlayerController!;
        await Wait.Until(() => player.IsCanControl); // by then the match has set the opponent's accuracy
        registry.GetData<Enemy>("Enemy")!.EnemyController!.SetDifficulty(100, 0);
        Play(game, player, error).Forget();
    }

    /// <summary>Plays the next duel.</summary>
    public static async Task PlayNext(HeadlessGame game, float error)
    {
        var registry = game.Get<DataManager>();
        await Wait.Until(() => registry.GetData<Player>("Player")?.PlayerController is { IsCanControl: true });
        await Play(game, registry.GetData<Player>("Player")!.PlayerController!, error);
    }

    public static async Task Play(HeadlessGame game, PlayerController player, float error)
    {
        for (; ; error = 0)
        {
            await Wait.Until(() => player.IsCanControl);
            await Wait.Seconds(0.6);
            await Shoot(game, player, error);
            await Wait.Seconds(0.5);
        }
    }

    /// <summary>Holds, drags, corrects the aim by what is visible, and releases, like a human player.</summary>
    private static async Task Shoot(HeadlessGame game, PlayerController player, float error)
    {
        var (canvas, pointers) = (game.Host.Canvas, game.Host.Pointers);
        var finger = canvas.Size * new Vector2(0.5f, 0.32f);
        pointers.Press(0, canvas.ToPixels(finger));
        await Wait.Seconds(0.3);
        var wanted = player.CalculateAimAngleToCentre() + error;
        for (var time = 0f; time < 2.5f || !player.IsReadyToShoot; time += 1 / 60f)
        {
            if (!player.IsCanControl) return;
            var overshoot = time < 0.6f ? -6 : time < 1.2f ? 3 : 0;
            var off = Turn.AnglesOf(player.Rotator.Transform.Rotation).X - wanted - overshoot;
            finger.Y += off * 1.5f;
            pointers.Press(0, canvas.ToPixels(finger));
            await Wait.NextFrame();
        }
        pointers.Release(0, canvas.ToPixels(finger));
    }

    internal sealed class Experience : ITutorialManager
    {
        public bool IsFirstLoadSequenceComplete => true;
        public void CompleteFirstLoadSequence() { }
    }
}
