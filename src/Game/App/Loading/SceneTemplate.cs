using Farshot.Engine;

namespace Farshot.Game.App.Loading;

/// <summary>Template of a scene that can be loaded by name. Register it as a service; of two with the same name the later one counts.</summary>
/// <param name="Build">
/// Loads the assets and builds the tree. The previous scene is still open meanwhile, so that an error leaves the player there. Look
/// for objects of other scenes in OnStart, after the scene was opened.
/// </param>
public sealed record SceneTemplate(string Name, Func<CancellationToken, Task<SceneObject>> Build)
{
    public SceneTemplate(string name, Func<SceneObject> build) : this(name, _ => Task.FromResult(build())) { }
}
