using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Game.App.Levels;
using Farshot.Game.App.Loading;
using Farshot.Game.Core.Arenas;

namespace Farshot.Gallery;

/// <summary>The background behind the opponent at the start of an arena's levels, magnified from the player's position.</summary>
internal static class SightSheet
{
    private const double ViewSeconds = 0.5;
    private const int MostLevels = 12; // an arena with fewer levels repeats its first ones

    private static readonly Vector3 Eye = new(0.55f, 2.1f, -4.4f); // the player's camera, relative to the player

    public static IEnumerable<Entry> All =>
        from arena in new[] { "autumn_forest", "beach_town", "city_roofs", "red_desert", "sky_islands", "snowy_north" }
        select new FilmEntry($"sight-{arena}", game => Play(game, arena), [.. Enumerable.Range(0, MostLevels).Select(static i => (i + 0.7) * ViewSeconds)], 6);

    private static async Task Play(HeadlessGame game, string arena)
    {
        List<SceneTemplate> levels = [.. game.Get<LevelDatabase>().Levels.Select(
            static level => level.LoadingData.LoadingParameters[0].Template!)
            .Where(level => level.Name.EndsWith(arena.Replace("_", "", StringComparison.Ordinal), StringComparison.OrdinalIgnoreCase))];
        List<SceneObject> places = [];
        for (var i = 0; i < MostLevels; i++)
        {
            places.Add(await levels[i % levels.Count].Build(default));
            Furnish(places[i]);
        }
        Show(game.World, places).Forget();
    }

    private static void Furnish(SceneObject place)
    {
        var (player, enemy) = (place.Require<Arena>().PlayerStart, place.Require<Arena>().EnemyStart);
        var opponent = Cast.Fighter("mara", "bow_idle", false, "SportsUniformRare", "RamhornBowRare");
        (opponent.Transform.Position, opponent.Transform.Rotation) = (enemy.At, Turn.ByAngles(0, enemy.Yaw));
        SceneObject camera = new("Camera") { Components = { new Camera { FieldOfView = 14 } } };
        camera.Transform.Position = player.At + Vector3.Transform(Eye, Turn.ByAngles(0, player.Yaw));
        camera.Transform.Rotation = Turn.Towards(enemy.At + Vector3.UnitY - camera.Transform.Position);
        place.Children.Add(opponent);
        place.Children.Add(camera);
    }

    private static async Task Show(World world, List<SceneObject> places)
    {
        foreach (var place in places)
        {
            world.Open(place);
            await Wait.Seconds(ViewSeconds);
            place.Destroy();
        }
    }
}
