using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Loading;

/// <summary>How the usual loading screen looks.</summary>
public static class GlobalLoadingTemplate
{
    internal const int Order = 1000; // over everything else

    public static SceneObject Build()
    {
        var bar = Bars.Progress(820, 64, Tone.Gold, 0);
        return new("Loading screen")
        {
            Components = { Placement.Fill(), new CanvasLayer { Order = Order }, new GlobalLoadingScreen { Bar = bar.Find("Fill")!.Require<BarFill>() }, new Surface { Skin = new StageSkin(0) } },
            Children = { new("Foot") { Components = { Placement.At(0.5f, 0, 0, 260, 820, 64) }, Children = { bar } } },
        };
    }
}
