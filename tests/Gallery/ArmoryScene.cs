using System.Numerics;
using Farshot.Engine;
using Farshot.Game.App.Loading;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Gallery;

/// <summary>The fighter preview in the armory: rotated by dragging, wears the chosen item and reacts to a tap.</summary>
internal static class ArmoryScene
{
    public static readonly FilmEntry Film = new("armory", Build, [0.2, 0.6, 1, 1.8, 2.8, 3.8, 4.6, 5]);

    private static async Task Build(HeadlessGame game)
    {
        var services = game.Host.Services;
        services.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
        services.Get<LoadingManager>().LoadMainMenuScene().Forget();
        await Wait.Until(() => services.Get<GameStateManager>().IsMainMenuReady);
        services.Get<GameStateManager>().SetState(GameState.Armory);
        await Wait.Seconds(1);
        Play(game).Forget();
    }

    private static async Task Play(HeadlessGame game)
    {
        var (canvas, pointers, inventory) = (game.Host.Canvas, game.Host.Pointers, game.Get<InventoryManager>());
        var finger = canvas.ToPixels(canvas.Size / 2);
        for (var i = 0; i <= 30; i++)
        {
            pointers.Press(0, finger + new Vector2(i * 5, 0));
            await Wait.NextFrame();
        }
        pointers.Release(0, finger);
        await Wait.Seconds(0.6);
        foreach (var item in new[] { "SportsUniformRare", "LifeguardAxe", "ValkyrieCrown" })
        {
            inventory.AddItem(item, 1, TransactionPayload.Default);
            if (inventory.GetEquippedItemByType(game.Get<ItemsManager>().GetItem(item)!.SlotType) is { } worn) inventory.UnEquipItem(worn.Id);
            inventory.EquipItem(item);
            await Wait.Seconds(1);
        }
        pointers.Press(0, finger);
        await Wait.NextFrame();
        pointers.Release(0, finger);
    }
}
