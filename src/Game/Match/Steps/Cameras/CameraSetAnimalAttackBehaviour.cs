namespace Farshot.Game.Match.Steps.Cameras;

/// <summary>Where a match will turn to an animal that attacks. None does yet, so nothing happens.</summary>
public sealed class CameraSetAnimalAttackBehaviour : InstantBehaviour
{
    protected override void Execute() { }
}
