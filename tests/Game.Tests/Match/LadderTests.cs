using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Match.Progress;
using Farshot.Game.Tests.Items;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class LadderTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>What a player may have, and how opponents may be chosen.</summary>
    public static TheoryData<string, string> Careers => new MatrixTheoryData<string, string>(["starter", "the best", "nothing"], ["power", "luck", "level"]);

    private static void GiveTheBest(InventoryManager inventory)
    {
        foreach (var id in new[] { "LifeguardSpear", "LifeguardAxe" }) inventory.AddItem(id, 1, new("test"));
        foreach (var item in inventory.GetItems())
        {
            while (inventory.TryUpgrade(item.Id, force: true)) { }
            while (!item.IsMaxStars) inventory.IncrementStars(item.Id);
        }
    }

    [Theory]
    [MemberData(nameof(Careers))]
    public void Every_win_leads_to_a_match_that_can_be_played(string owned, string difficulty)
    {
        player.Serve("LevelSetupByWinsRemoteConfig", """{"IsEnabled":true}""");
        player.Serve("LevelProgressionPowerConfig", $$"""{"IsEnabled":{{(difficulty == "power" ? "true" : "false")}}}""");
        player.Serve("MatchGameplayConfig", $$"""{"DynamicDifficulty":{{(difficulty == "luck" ? "true" : "false")}}}""");
        using var game = player.Start();
        var (ladder, games, inventory, items) = (Get<TournamentsManager>(), Get<GameplayManager>(), Get<InventoryManager>(), Get<ItemsManager>());
        List<string> faults = [];
        game.Loop.Enter(() =>
        {
            if (owned == "nothing") inventory.RemoveItems(includeEquipped: true);
            if (owned == "the best") GiveTheBest(inventory);
            for (var win = 0; win < 300; win++)
            {
                var match = ladder.ComputeTemporaryLevelInfo();
                var isOwned = inventory.GetItems().Any(item => item.SlotType == match.WeaponType);
                if (!isOwned && (owned != "nothing" || match.WeaponType is not EquipmentSlotType.Bow)) faults.Add($"{win}: a match with a {match.WeaponType}");
                if (!ladder.TournamentKeys.Contains(match.ArenaId) || ladder.GetSelectedLevelData()?.Id != match.LevelId) faults.Add($"{win}: no place in {match.ArenaId}");
                Check(win, match.EnemyWeaponData, match.WeaponType);
                Check(win, match.EnemyGlassesData, EquipmentSlotType.Glasses);
                Check(win, match.EnemyUniformData, EquipmentSlotType.Uniform);
                if (match.HitChance is < 5 or > 70 || match.MissHitChanceMultiplier is <= 0 or > 0.5f || match.WinMoney <= 0) faults.Add($"{win}: {match}");
                ladder.TryFinishMatch(isWin: true);
                games.AddWin(null, match.ArenaId, 100, 1, GameplayManager.GameType.Regular);
            }
        });
        Assert.Empty(faults);
        Assert.Empty(game.Errors);

        T Get<T>() where T : class => game.Host.Services.Get<T>();

        void Check(int win, EquipmentData? worn, EquipmentSlotType slot)
        {
            if (items.GetItem(worn?.ItemId) is not { } item || item.SlotType != slot || worn!.UpgradeLevel < 1 || worn.UpgradeLevel > item.MaxLevel) faults.Add($"{win}: {worn} as {slot}");
        }
    }
}
