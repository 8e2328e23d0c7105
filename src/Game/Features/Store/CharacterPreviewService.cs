using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Combat.Weapons;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Menu.Lobby.Scenery;
using Farshot.Game.Modes;
using Farshot.Game.Publisher;
using Farshot.Game.Shop;
using Farshot.Game.Shop.Prices;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Store;

/// <summary>Shows the player's fighter in a costume, in a matching arena. The previous screen is restored afterwards.</summary>
public sealed class CharacterPreviewService(
    World world,
    ArenaLoader arenas,
    FighterPreviews fighters,
    WeaponTemplates weapons,
    ItemsCombatHelper combat,
    Assortment assortment,
    OfferPurchaseFlow purchases,
    OfferReports reports,
    UIService ui,
    UiOverlaySwitcher picture) : ICharacterPreviewService
{
    private const double MostSecondsToDress = 3;

    private static readonly Vector3 OutOfSight = new(4000, 0, 0); // relative to the lobby's scene, which stays loaded

    public bool IsPreviewLoaded { get; private set; }

    /// <summary>Ends when the player has bought the costume or gone back. False when the preview could not be shown.</summary>
    /// <param name="placement">Where the preview was opened, for the report of a purchase.</param>
    public Task<bool> ShowOffer(OfferData offer, string placement = Placements.OfferPreviewScreen) => Show(
        Costume.Of(offer, combat, assortment.Show(offer).Price),
        view => Decide(offer, view, placement),
        (offer.Price as ItemPrice)?.ItemDataId);

    public Task<bool> ShowCostume(string nameKey, IReadOnlyList<string> items) =>
        Show(Costume.Of(nameKey, items, combat), static view => view.CloseButton.WaitForClick(view.WhileAlive));

    private async Task<bool> Show(Costume costume, Func<CostumePreview, Task> waitForPlayer, string? currency = null)
    {
        if (IsPreviewLoaded) return false;
        IsPreviewLoaded = true;
        try
        {
            SceneObject place;
            using (ui.Block()) place = await BuildPlace(costume);
            try
            {
                using (ui.Block()) await Prepare(place);
                await Present(place, costume, waitForPlayer, currency);
            }
            finally { place.Destroy(); }
            return true;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"The preview of {costume.Name} could not be shown", error);
            return false;
        }
        finally { IsPreviewLoaded = false; }
    }

    /// <summary>Adds the place to the world, unseen until the fighter is dressed: the first picture shows all of it.</summary>
    private async Task Prepare(SceneObject place)
    {
        SetVisible(place, false);
        world.Persistent.Children.Add(place);
        var clothes = place.GetInTree<CharacterRenderingComponents>()!;
        await Wait.AtMost(MostSecondsToDress, Wait.Until(() => clothes.IsDressed, clothes.WhileAlive));
    }

    private static void SetVisible(SceneObject place, bool isVisible) =>
        place.GetInTree<Camera>()!.Enabled = place.Require<Surroundings>().Enabled = isVisible;

    private async Task Present(SceneObject place, Costume costume, Func<CostumePreview, Task> waitForPlayer, string? currency)
    {
        using var view = ui.CreateScreen<CostumePreview>(nameof(CostumePreview));
        using var _ = picture.TakePicture();
        SetVisible(place, true);
        view.Present(costume, currency);
        ui.ShowScreen(view, UILayer.Overlay);
        try { await waitForPlayer(view); }
        catch (OperationCanceledException) when (view.IsDestroyed) { } // the screen was closed from outside
    }

    /// <summary>Waits for a purchase or the way back. The preview stays open if the player cannot pay yet.</summary>
    private async Task Decide(OfferData offer, CostumePreview view, string placement)
    {
        using var decided = CancellationTokenSource.CreateLinkedTokenSource(view.WhileAlive);
        var close = view.CloseButton.WaitForClick(decided.Token);
        var (isConfirmed, isSold) = (false, false);
        reports.SendShown(offer);
        try
        {
            while (!isSold)
            {
                var click = await Task.WhenAny(view.BuyButton!.WaitForClick(decided.Token), close);
                await click; // throws if the preview was cancelled
                isConfirmed = !close.IsCompleted;
                if (!isConfirmed) return;
                isSold = await purchases.Sell(offer, new(placement), view.BuyButton!.Object);
            }
        }
        finally
        {
            decided.Cancel();
            reports.SendClosed(offer, isConfirmed);
        }
    }

    private async Task<SceneObject> BuildPlace(Costume costume)
    {
        var place = await arenas.Build(costume.Arena);
        try
        {
            var start = place.Require<Arena>().PlayerStart;
            LobbyLevelEnvironmentController.MakeScenery(place);
            var stage = await new CostumeStage(fighters, weapons).Build(costume);
            stage.Transform.Position = start.At - new Vector3(0, 0, 0.5f);
            stage.Transform.Rotation = Turn.ByAngles(0, start.Yaw + 180);
            place.Children.Add(stage);
            place.Transform.Position = OutOfSight;
            return place;
        }
        catch
        {
            place.Destroy();
            throw;
        }
    }
}
