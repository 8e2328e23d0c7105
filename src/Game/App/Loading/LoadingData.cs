using Farshot.Engine;

namespace Farshot.Game.App.Loading;

/// <summary>What is opened for one destination: its scenes in order, and the screen that hides the work.</summary>
public sealed class LoadingData(params IReadOnlyList<LoadingParameters> scenes)
{
    public IReadOnlyList<LoadingParameters> LoadingParameters => scenes;

    /// <summary>The name of the loading screen; the game's usual one without a name.</summary>
    public string? Screen { get; init; }

    public override string ToString() => string.Join(" + ", scenes.Select(static scene => scene.Scene));
}

/// <summary>One scene of a load.</summary>
/// <param name="scene">The name of its template.</param>
/// <param name="mode">Whether it takes the place of all others or joins them.</param>
public sealed class LoadingParameters(string scene, LoadMode mode = LoadMode.Single)
{
    /// <summary>A scene that nobody else has to know by name.</summary>
    public LoadingParameters(SceneTemplate template, LoadMode mode = LoadMode.Single) : this(template.Name, mode) => Template = template;

    public string Scene => scene;
    public SceneTemplate? Template { get; }
    public LoadMode LoadSceneMode => mode;
}
