namespace Farshot.Game.App.StartUp;

/// <summary>
/// A task that runs before the first scene is shown. Register an instance as a service. The start waits for it for a few seconds;
/// after a timeout or an error the game starts without it.
/// </summary>
public sealed record StartUpWork(StartUpStage Stage, string Name, Func<Task> Run);

/// <summary>Stages of the start, in order.</summary>
public enum StartUpStage
{
    /// <summary>Objects for the whole session: layers of the interface, common objects.</summary>
    Base,

    /// <summary>Served settings.</summary>
    Settings,

    /// <summary>Slow services: fonts, the publisher.</summary>
    Services,

    /// <summary>Assets of the first scene, prepared while it loads.</summary>
    Scene,
}
