using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Duel;

namespace Farshot.Gallery;

/// <summary>What lies over a duel.</summary>
internal static class DuelSheet
{
    public static SceneObject Build()
    {
        var scene = DuelScene.Build("autumn_forest");
        scene.Children.Add(new("Screen") { Components = { Placement.Fill(), new CanvasLayer() }, Children = { GameplayTemplate.Build() } });
        return scene;
    }
}
