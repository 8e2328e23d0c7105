using Farshot.Engine;

namespace Farshot.Game.App.Loading;

/// <summary>
/// A scene that can be loaded by its name. Whoever owns it registers it with the services; of two with the same name the
/// later counts.
/// </summary>
/// <param name="Build">
/// Fetches what the scene needs and builds its tree. The scene before still stands meanwhile, so that an error leaves the
/// player where he is; neighbours are looked for when the scene has been opened, in OnStart.
/// </param>
public sealed record SceneTemplate(string Name, Func<CancellationToken, Task<SceneObject>> Build)
{
    public SceneTemplate(string name, Func<SceneObject> build) : this(name, _ => Task.FromResult(build())) { }
}
