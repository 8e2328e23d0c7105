using Farshot.Engine;
using Farshot.Game.App.Loading;

namespace Farshot.Gallery;

/// <summary>Loading screens with some progress.</summary>
internal static class LoadingSheet
{
    public static SceneObject Build() => Build(GlobalLoadingTemplate.Build);

    public static SceneObject Build(Func<SceneObject> build)
    {
        var screen = build();
        screen.Components.Add(new Halfway());
        return screen;
    }

    private sealed class Halfway : Component
    {
        protected override void OnStart() => Object.Require<LoadingScreen>().SetProgress(0.6f);
    }
}
