using Farshot.Engine;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Kit.Skins;

/// <summary>Dark strip for toasts, or one of paper.</summary>
public sealed record ToastSkin(bool IsPaper = false) : Skin
{
    private static readonly Color Top = Color.Parse("#54478c");
    private static readonly Color Bottom = Color.Parse("#2f2659");

    public override float Ends => 90;

    public override void Draw(Painter painter, float width, float height)
    {
        painter.Shadow(4, 12, width - 8, height, height / 2, 26, KitColors.Shade.WithAlpha(0.4f));
        painter.Box(0, 0, width, height, height / 2, IsPaper ? KitColors.PaperTop : Top, IsPaper ? KitColors.PaperBottom : Bottom);
        painter.Rim(0, 0, width, height, height / 2, 4, KitColors.White.WithAlpha(0.28f));
    }
}
