using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Registry;

namespace Farshot.Gallery;

/// <summary>The last shot of a duel and all that comes after it, up to the result.</summary>
internal static class MatchEndFilm
{
    public static IEnumerable<Entry> Films =>
        from isWon in new[] { true, false }
        select new FilmEntry(isWon ? "match-won" : "match-lost", game => End(game, isWon), [.. Enumerable.Range(0, 32).Select(static i => i * 0.4)],
            Columns: 8);

    private static async Task End(HeadlessGame game, bool isWon)
    {
        game.Host.Services.Get<RemoteConfigsManager>().Get<MatchGameplayConfig>().GuaranteedWins = 0;
        await MatchFilm.Build(game, isWon ? 0 : 4);
        var registry = game.Host.Services.Get<DataManager>();
        Character loser = isWon ? registry.GetData<Enemy>("Enemy")! : registry.GetData<Player>("Player")!;
        loser.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetValue(1);
        var weapon = (isWon ? registry.GetData<Player>("Player")!.PlayerController!.Weapon : registry.GetData<Enemy>("Enemy")!.EnemyController!.Weapon)!;
        var hasShot = false;
        weapon.OnShotStarted += _ => hasShot = true;
        await Wait.Until(() => hasShot);
    }
}
