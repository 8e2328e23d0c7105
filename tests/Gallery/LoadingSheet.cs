using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Loading;
using Farshot.Game.Config.Texts;
using Farshot.Game.UI.Loading;

namespace Farshot.Gallery;

/// <summary>The loading screen on its way, and what is said when it leads nowhere.</summary>
internal static class LoadingSheet
{
    public static SceneObject Build()
    {
        var screen = GlobalLoadingTemplate.Build();
        screen.Components.Add(new Halfway());
        return screen;
    }

    public static SceneObject BuildFailure() =>
        FailurePrompt.Build(new Localization(new TextsFolder(AssetFolder.PathOf("texts"))), IFailurePrompt.MainMenu, new());

    private sealed class Halfway : Component
    {
        protected override void OnStart() => Object.Require<GlobalLoadingScreen>().SetProgress(0.6f);
    }
}
