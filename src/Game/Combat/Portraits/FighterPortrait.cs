using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Cameras;
using Farshot.Engine.Canvas;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Previews;
using Farshot.Game.Core;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Portraits;

/// <summary>Renders an animated fighter with equipment into the image of the same object. The fighter stands in a separate studio.</summary>
public sealed class FighterPortrait : Component
{
    [Inject] private readonly FighterPreviews previews = null!;

    private CameraTexture? picture;
    private SceneObject? studio;
    private int wishes;

    /// <summary>Size of the picture in canvas units.</summary>
    public (int Width, int Height) Size { get; set; } = (640, 800);

    /// <summary>Positions of the camera and its target; fighters look along +z.</summary>
    public Vector3 Eye { get; set; } = new(0.5f, 1.3f, 4.2f);
    public Vector3 Target { get; set; } = new(0, 0.98f, 0);

    /// <summary>Halves the frame rate of the picture, for a fighter that only stands.</summary>
    public bool IsCalm { get; set; }

    /// <summary>The fighter is an opponent of the player.</summary>
    public bool IsRival { get; set; }

    /// <param name="missing">Items to darken, since the player has not won them yet.</param>
    public async Task Show(string body, string movement, BattleItemsSet items, string? feeling = null, params IReadOnlyCollection<string> missing)
    {
        var wish = ++wishes;
        var fighter = await previews.Build(body, movement, items.Weapon?.ItemId, feeling);
        if (IsDestroyed || wish != wishes) // another fighter was requested meanwhile
        {
            fighter.Destroy();
            return;
        }
        Clear();
        picture = new(Size.Width, Size.Height);
        studio = new("Portrait")
        {
            Active = IsRunning,
            Components = { new Studio { Picture = picture, Eye = Eye, Target = Target, IsCalm = IsCalm } },
            Children = { fighter },
        };
        World.Persistent.Children.Add(studio);
        var clothes = fighter.Require<CharacterRenderingComponents>();
        clothes.IsRival = IsRival;
        clothes.Wear(EquipmentSlotType.Uniform, items.Uniform?.ItemId ?? "");
        clothes.Wear(EquipmentSlotType.Glasses, items.Glasses?.ItemId ?? "");
        if (missing.Count > 0) fighter.Add(new CostumeShadow { Items = missing });
        Object.Require<Image>().Picture = new CameraPicture(picture);
    }

    /// <summary>Freezes the picture, for a transition out of the screen.</summary>
    public void Hold() => studio?.Require<Studio>().IsStill = true;

    /// <summary>Renders only while the screen is visible.</summary>
    protected override void OnEnable() => studio?.Active = true;

    protected override void OnDisable() => studio?.Active = false;

    protected override void OnDestroy() => Clear();

    private void Clear()
    {
        studio?.Destroy();
        picture?.Dispose();
    }
}
