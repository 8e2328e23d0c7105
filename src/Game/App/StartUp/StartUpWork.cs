namespace Farshot.Game.App.StartUp;

/// <summary>
/// Something that should be done before the player sees the first scene. Whoever has it registers it with the services. The
/// start waits for it some seconds; then, or when it fails, the game begins without.
/// </summary>
public sealed record StartUpWork(StartUpStage Stage, string Name, Func<Task> Run);

/// <summary>The stages of the start, in their order.</summary>
public enum StartUpStage
{
    /// <summary>What stays for the whole run: layers of the interface, common objects.</summary>
    Base,

    /// <summary>Settings that are served.</summary>
    Settings,

    /// <summary>Services that take a moment: fonts, the publisher.</summary>
    Services,

    /// <summary>What the first scene shows; done while it loads.</summary>
    Scene,
}
