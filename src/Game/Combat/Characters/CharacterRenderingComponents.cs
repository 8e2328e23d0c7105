using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Engine.Models;
using Farshot.Game.Combat.Equipment;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Characters;

/// <summary>Dresses a fighter. He is not seen before both his uniform and what he wears on his head are known.</summary>
public sealed class CharacterRenderingComponents : Component
{
    [Inject] private readonly Wardrobe wardrobe = null!;
    [Inject] private readonly AssetCache assets = null!;
    [Inject] private readonly Lazy<EquipmentProvider> equipment = null!;

    private readonly Dictionary<EquipmentSlotType, string> worn = [];
    private AssetClaims? wanted;
    private AssetClaims? shown;

    public required FigureRenderer Renderer { get; set; }

    /// <summary>Who he is, a row of the wardrobe: face, hair and skin.</summary>
    public string Body { get; set; } = "robin";

    /// <summary>Takes the models that stand up to a close look.</summary>
    public bool IsNear { get; set; }

    /// <summary>He stands against the player: what both wear has other colours on him.</summary>
    public bool IsRival { get; set; }

    /// <summary>What he has put on last is to be seen.</summary>
    public bool IsDressed => shown is not null && shown == wanted;

    /// <summary>Somebody else now wears what the fighter wore.</summary>
    public void SetBody(string body)
    {
        if (body == Body) return;
        Body = body;
        Refresh();
    }

    /// <summary>Puts on a uniform or glasses; an empty id takes off what the slot holds.</summary>
    public void Wear(EquipmentSlotType slot, string item)
    {
        worn[slot] = item;
        Refresh();
    }

    /// <summary>What he may not wear in its own colours.</summary>
    public IReadOnlyCollection<string> Taken => IsRival
        ? [.. new[] { EquipmentSlotType.Uniform, EquipmentSlotType.Glasses }.Select(equipment.Value.GetPlayerEquipment).OfType<EquipmentData>()
            .Select(static item => item.ItemId)]
        : [];

    protected override void OnCreate() => Renderer.Enabled = IsDressed; // he may have been dressed before anybody looked

    protected override void OnDestroy() => shown?.Dispose();

    private void Refresh()
    {
        if (worn.ContainsKey(EquipmentSlotType.Uniform) && worn.ContainsKey(EquipmentSlotType.Glasses)) Dress().Forget();
    }

    private async Task Dress()
    {
        var outfit = wardrobe.Dress(Body, worn.Values, IsNear, Taken);
        AssetClaims next = new(assets);
        wanted = next;
        var parts = await Task.WhenAll(outfit.Parts.Select(part => next.Load<Model>(part)));
        if (wanted == next && !IsDestroyed) // else something else was put on meanwhile
        {
            var whole = MeshData.Join(Body, [.. parts.SelectMany(static part => part.Value.Meshes)]);
            (Renderer.Meshes, Renderer.Palette, Renderer.Enabled) = ([whole], outfit.Palette, true);
            shown?.Dispose();
            shown = next;
        }
        else next.Dispose();
    }
}
