using Farshot.Engine;
using Farshot.Game;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Registry;

namespace Farshot.Gallery;

/// <summary>The first match of a new player, reached in the normal way and played with simulated touches.</summary>
internal static class MatchScene
{
    public static FilmEntry Film => new("first-match", Start, [.. Enumerable.Range(0, 32).Select(static i => i * 1.1)], Columns: 8);

    private static async Task Start(HeadlessGame game)
    {
        game.Get<AppLoader>().Run().Forget();
        var registry = game.Get<DataManager>();
        await Wait.Until(() => registry.GetData<Player>("Player")?.PlayerController is { IsCanControl: true });
        PlayOn(game, registry).Forget();
    }

    private static async Task PlayOn(HeadlessGame game, DataManager registry)
    {
        while (true)
        {
            await Wait.NextFrame();
            if (registry.GetData<Player>("Player")?.PlayerController is { IsCanControl: true } player) await StagedDuel.Aim(game, player);
        }
    }
}
