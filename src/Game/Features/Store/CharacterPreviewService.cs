using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Items;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Menu.Rewards;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Lets the player's own fighter try on a costume before it is bought. However that ends, the game is where it was.</summary>
public sealed class CharacterPreviewService(
    World world,
    AssetCache assets,
    Wardrobe wardrobe,
    FighterPreviews fighters,
    WeaponTemplates weapons,
    ItemsCombatHelper combat,
    InventoryManager inventory,
    Assortment assortment,
    Cashier cashier,
    UIService ui,
    UiOverlaySwitcher picture) : ICostumePreview
{
    public bool IsPreviewLoaded { get; private set; }

    /// <summary>Ends when the player has bought the costume or gone back. False when it could not be seen.</summary>
    public Task<bool> ShowOffer(OfferData offer) => Show(
        Costume.Of(offer, combat, assortment.Show(offer).Price),
        TreasureHall.Promise,
        view => Decide(offer, view),
        offer.Price is ItemPrice price ? $"{inventory.GetItemAmount(price.ItemDataId):N0}" : "");

    public Task<bool> ShowCostume(string nameKey, IReadOnlyList<string> items, Color light) =>
        Show(Costume.Of(nameKey, items, combat), light, static view => view.CloseButton.WaitForClick(view.WhileAlive));

    private async Task<bool> Show(Costume costume, Color light, Func<CostumePreview, Task> waitForPlayer, string owned = "")
    {
        if (IsPreviewLoaded) return false;
        IsPreviewLoaded = true;
        CostumePreview? view = null;
        try
        {
            using AssetClaims models = new(assets);
            SceneObject stage;
            using (ui.Block()) stage = await BuildStage(costume, light, models);
            view = ui.CreateScreen<CostumePreview>(nameof(CostumePreview));
            using (picture.TakePicture())
            {
                try
                {
                    world.Persistent.Children.Add(stage);
                    view.Present(costume, owned);
                    ui.ShowScreen(view, UILayer.Overlay);
                    await waitForPlayer(view);
                }
                finally { stage.Destroy(); }
            }
            return true;
        }
        catch (OperationCanceledException) when (view is { IsDestroyed: true }) { return true; } // somebody has cleared the screen
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"{costume.Name} cannot be tried on", error);
            return false;
        }
        finally
        {
            view?.Dispose();
            IsPreviewLoaded = false;
        }
    }

    /// <summary>Who cannot pay yet may look on.</summary>
    private async Task Decide(OfferData offer, CostumePreview view)
    {
        using var decided = CancellationTokenSource.CreateLinkedTokenSource(view.WhileAlive);
        var close = view.CloseButton.WaitForClick(decided.Token);
        try
        {
            var isSold = false;
            while (!isSold)
            {
                var click = await Task.WhenAny(view.BuyButton!.WaitForClick(decided.Token), close);
                await click; // it may have been called off
                if (close.IsCompleted) return;
                isSold = await cashier.Sell(offer, new(Placements.OfferPreviewScreen), view.BuyButton!.Object);
            }
        }
        finally { decided.Cancel(); }
    }

    private async Task<SceneObject> BuildStage(Costume costume, Color light, AssetClaims models)
    {
        var hall = TreasureHall.Build(await TreasureHall.LoadModels(models), wardrobe);
        var figures = await new CostumeStage(fighters, weapons).BuildFigures(costume);
        figures.Transform.Rotation = Turn.ByAngles(0, 180);
        hall.Children.Add(figures);
        hall.Require<TreasureHall>().Glow = light;
        hall.Require<TreasureHall>().Look(new(0, 1.25f, -6.2f), new(0, 0.72f, 0), 34, 1.2f, 0);
        return hall;
    }
}
