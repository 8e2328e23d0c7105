using Farshot.Engine;

namespace Farshot.Game.App.Loading;

/// <summary>Definition of a destination: its scenes in order, and the loading screen.</summary>
public sealed class LoadingData(params IReadOnlyList<LoadingParameters> scenes)
{
    public IReadOnlyList<LoadingParameters> LoadingParameters => scenes;

    /// <summary>Name of the loading screen; null for the default one.</summary>
    public string? Screen { get; init; }

    public override string ToString() => string.Join(" + ", scenes.Select(static scene => scene.Scene));
}

/// <summary>Parameters for loading one scene.</summary>
/// <param name="scene">Name of the scene's template.</param>
/// <param name="mode">Whether it replaces all other scenes or is added to them.</param>
public sealed class LoadingParameters(string scene, LoadMode mode = LoadMode.Single)
{
    /// <summary>A scene that is not registered by name.</summary>
    public LoadingParameters(SceneTemplate template, LoadMode mode = LoadMode.Single) : this(template.Name, mode) => Template = template;

    public string Scene => scene;
    public SceneTemplate? Template { get; }
    public LoadMode LoadSceneMode => mode;
}
