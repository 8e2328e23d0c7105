using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;
using Farshot.Game.Quests.Tutorials;
using Farshot.Game.Shop.Popups;

namespace Farshot.Gallery;

/// <summary>Whole duels, from the tap in the lobby through matchmaking and every shot to the result.</summary>
internal static class DuelFilm
{
    private const double Seconds = 50;
    private const double Step = 0.25;

    public static IEnumerable<Entry> Films =>
        from duel in new (string Weapon, int Wins)[] { ("bow", 2), ("spear", 4), ("axe", 8) }
        select new FilmEntry($"duel-whole-{duel.Weapon}", game => Play(game, duel.Wins),
            [.. Enumerable.Range(0, (int)(Seconds / Step)).Select(static i => i * Step)], Columns: 12);

    private static async Task Play(HeadlessGame game, int wins)
    {
        var services = game.Host.Services;
        services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        services.Get<RemoteConfigsManager>().Change<PopUpOffersRemoteConfig>(static config => config with { PriorityOrder = [] }); // they would cover it
        services.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { TriggerLevels = [] });
        services.Get<TutorialManager>().CompleteAll();
        for (var win = 0; win < wins; win++) services.Get<GameplayManager>().AddWin(null, "", 100, 1, GameType.Regular);
        foreach (var weapon in new[] { "LifeguardSpear", "LifeguardAxe" }) services.Get<InventoryManager>().AddItem(weapon, 1, new("film"));
        await ToMatchFilm.StartFromLobby(services);
        MatchFilm.PlayNext(game, error: 4).Forget();
    }
}
