using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Core;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Armory;

/// <summary>Backdrop light in the colour of a rarity, behind a 3D item.</summary>
public sealed record GearStageSkin(RarityType Rarity) : Skin
{
    public override bool IsUncached => true; // so large that the GPU draws it faster than the CPU

    public override void Draw(Painter painter, float width, float height)
    {
        var tone = new CardSkin(Rarity).Tone;
        painter.ClipTo(0, 0, width, height, 44);
        painter.Box(0, 0, width, height, 0, tone.Top, tone.Lip);
        painter.Rays(width / 2, height * 0.46f, width, Color.White.WithAlpha(0.16f), 14);
        painter.Glow(width / 2, height * 0.46f, height * 0.62f, Color.White.WithAlpha(0.8f));
        painter.Box(0, height * 0.7f, width, height * 0.3f, 0, KitColors.Shade.WithAlpha(0), KitColors.Shade.WithAlpha(0.55f));
        painter.Canvas.Restore();
        painter.Rim(0, 0, width, height, 44, 9, KitColors.Shade.WithAlpha(0.3f));
        painter.Frame(0, 0, width, height, 44, 8, KitColors.Sand);
    }
}
