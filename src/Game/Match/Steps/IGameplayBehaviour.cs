namespace Farshot.Game.Match.Steps;

/// <summary>
/// One step of a match that is told as lists; see <see cref="GameplayController"/>. Its fighters and its numbers are set where
/// the list is written, its services are injected.
/// </summary>
public interface IGameplayBehaviour
{
    /// <summary>False ends the list, or the round, that the step stands in.</summary>
    /// <param name="cancel">Fires when the match is left.</param>
    Task<bool> Execute(CancellationToken cancel);

    /// <summary>Called once, before the first step of the match.</summary>
    void Initialize() { }

    /// <summary>Called when the match's scene goes, whatever the step was doing.</summary>
    void Release() { }
}
