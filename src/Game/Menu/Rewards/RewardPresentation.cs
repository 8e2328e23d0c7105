using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Core;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Items.Views;
using Farshot.Game.Menu.Header;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Menu.Rewards;

/// <summary>
/// Presentation of granted rewards: the fighter stands in the treasure hall, already wearing the new items, and at the end the
/// money flies to its counter. Chests are excluded, since they have a presentation of their own.
/// </summary>
public sealed class RewardPresentation(
    World world,
    AssetCache assets,
    Wardrobe wardrobe,
    FighterPreviews fighters,
    ItemsCombatHelper combat,
    ItemsManager items,
    InventoryManager inventory,
    CasesManager chests,
    ItemCardDataProvider cards,
    UiLayers layers,
    UiOverlaySwitcher picture,
    AudioManager audio,
    HapticsManager haptics,
    HeaderBar header) : IPopupObstacle
{
    private const float MusicLevel = -10; // decibels
    private const string Body = "robin";

    private int waiting;
    private bool isShowing;

    bool IPopupObstacle.IsInTheWay => waiting > 0;

    /// <summary>Call it after the rewards were granted. Completes when the player has seen them, and never throws.</summary>
    /// <param name="ribbon">The reason for the rewards, if there is a title for it.</param>
    /// <param name="canDouble">Whether a rewarded video may double money and gems; not for purchases.</param>
    /// <param name="isCalm">The fighter waves instead of cheering, without confetti.</param>
    public async Task Show(IReadOnlyList<ItemReward> given, SceneObject? ribbon = null, bool canDouble = true, bool isCalm = false)
    {
        ItemReward[] shown =
        [
            .. given.Where(reward => reward.Amount > 0 && !chests.IsCase(reward.ItemId))
                .Select(reward => reward with { ItemId = inventory.GetGivenId(reward.ItemId) }),
        ];
        if (shown.Length == 0) return;
        waiting++;
        using var counters = header.PauseCounters();
        try
        {
            await Wait.While(() => isShowing || chests.IsOpening);
            isShowing = true;
            await Play(shown, ribbon, canDouble, isCalm);
        }
        catch (Exception error) when (error is not OperationCanceledException) { Log.Error($"{string.Join(", ", given)} cannot be shown", error); }
        finally
        {
            isShowing = false;
            waiting--;
        }
    }

    private async Task Play(ItemReward[] given, SceneObject? ribbon, bool canDouble, bool isCalm)
    {
        var screen = RewardScreenView.Build(ribbon);
        var view = screen.Require<RewardScreenView>();
        using AssetClaims models = new(assets);
        layers[UILayer.Overlay].Object.Children.Add(screen);
        try
        {
            var covered = view.Curtain.Cover(1);
            var looks = await Task.WhenAll(given.Select(cards.GetReward));
            var stage = await BuildStage(given, models, isCalm);
            await covered;
            using (audio.Duck(MusicLevel))
            using (picture.TakePicture())
            {
                try
                {
                    world.Persistent.Children.Add(stage);
                    Dress(stage, given);
                    view.Curtain.Cover(0).Forget();
                    view.ShowRewards(looks, canDouble);
                    await view.ExitButton.WaitForClick(view.WhileAlive);
                    haptics.PlayAction(HapticsAction.UITap);
                    await view.Curtain.Cover(1);
                }
                finally { stage.Destroy(); }
            }
            view.Clear();
            foreach (var reward in given)
                if (CurrencyHelper.TryGetCurrency(reward, out var currency)) header.Particles?.RunAnimation(currency, view.Transform.WorldPosition).Forget();
            await view.Curtain.Cover(0);
        }
        catch (OperationCanceledException) when (view.IsDestroyed) { } // the screen was closed from outside
        finally { screen.Destroy(); }
    }

    private async Task<SceneObject> BuildStage(ItemReward[] given, AssetClaims models, bool isCalm)
    {
        var load = await TreasureHall.LoadModels(models);
        if (isCalm) return RewardScreenView.BuildStage(await fighters.Build(Body, "hand_raise", weapon: null), load, wardrobe, isCalm);
        var weapon = Find(given, EquipmentProvider.WeaponSlotTypes)
            ?? combat.GetPlayerBattleItems(EquipmentSlotType.Axe).Weapon?.ItemId;
        return RewardScreenView.BuildStage(await fighters.Build(Body, "victory", weapon), load, wardrobe);
    }

    private void Dress(SceneObject stage, ItemReward[] given)
    {
        var (clothes, worn) = (stage.GetInTree<CharacterRenderingComponents>()!, combat.GetPlayerBattleItems(EquipmentSlotType.Axe));
        clothes.Wear(EquipmentSlotType.Uniform, Find(given, EquipmentSlotType.Uniform) ?? worn.Uniform?.ItemId ?? "");
        clothes.Wear(EquipmentSlotType.Glasses, Find(given, EquipmentSlotType.Glasses) ?? worn.Glasses?.ItemId ?? "");
    }

    private string? Find(ItemReward[] given, params IReadOnlyList<EquipmentSlotType> slots) =>
        Array.Find(given, reward => items.GetItem(reward.ItemId) is { } item && slots.Contains(item.SlotType))?.ItemId;
}
