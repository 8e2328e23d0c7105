using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Characters;

/// <summary>Outfit of a fighter. The fighter is invisible until both the uniform and the headwear are set and loaded.</summary>
public sealed class CharacterRenderingComponents : Component
{
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Lazy<EquipmentProvider> equipment = null!;

    private readonly Dictionary<EquipmentSlotType, string> worn = [];
    private AssetClaims? wanted;
    private AssetClaims? shown;

    public required FigureRenderer Renderer { get; set; }

    /// <summary>Row of the wardrobe with face, hair and skin.</summary>
    public string Body { get; set; } = "robin";

    /// <summary>Uses the detailed models for close views.</summary>
    public bool IsDetailed { get; set; }

    /// <summary>The fighter is the player's opponent: items that both wear get other colours.</summary>
    public bool IsRival { get; set; }

    /// <summary>The latest outfit is loaded and visible.</summary>
    public bool IsDressed => shown is not null && shown == wanted;

    /// <summary>Raised when an outfit is loaded, before its first picture.</summary>
    public event Action? OnDressed;

    /// <summary>Changes face, hair and skin; the outfit stays.</summary>
    public void SetBody(string body)
    {
        if (body == Body) return;
        Body = body;
        Refresh();
    }

    /// <summary>Sets the uniform or the glasses; an empty id clears the slot.</summary>
    public void Wear(EquipmentSlotType slot, string item)
    {
        worn[slot] = item;
        Refresh();
    }

    /// <summary>Items that must be recoloured, since the player wears them.</summary>
    public IReadOnlyCollection<string> ItemsToRecolor => IsRival ? equipment.Value.PlayerClothes : [];

    protected override void OnCreate() => Renderer.Enabled = IsDressed; // the outfit may have been loaded before

    protected override void OnDestroy() => shown?.Dispose();

    private void Refresh()
    {
        if (worn.ContainsKey(EquipmentSlotType.Uniform) && worn.ContainsKey(EquipmentSlotType.Glasses)) Dress().Forget();
    }

    private async Task Dress()
    {
        var outfit = wardrobe.Dress(Body, worn.Values, IsDetailed, ItemsToRecolor);
        AssetClaims next = new(assets);
        wanted = next;
        var parts = await Task.WhenAll(outfit.Parts.Select(part => next.Load<Model>(part)));
        if (wanted == next && !IsDestroyed) // otherwise the outfit has changed meanwhile
        {
            var whole = MeshData.Join(Body, [.. parts.SelectMany(static part => part.Value.Meshes)]);
            (Renderer.Meshes, Renderer.Palette, Renderer.Enabled) = ([whole], outfit.Palette, true);
            shown?.Dispose();
            shown = next;
            OnDressed.Raise(this);
        }
        else next.Dispose();
    }
}
