using Farshot.Engine;
using Farshot.Game.UI.Loading;

namespace Farshot.Gallery;

/// <summary>The loading screen on its way.</summary>
internal static class LoadingSheet
{
    public static SceneObject Build()
    {
        var screen = GlobalLoadingTemplate.Build();
        screen.Components.Add(new Halfway());
        return screen;
    }

    private sealed class Halfway : Component
    {
        protected override void OnStart() => Object.Require<GlobalLoadingScreen>().SetProgress(0.6f);
    }
}
