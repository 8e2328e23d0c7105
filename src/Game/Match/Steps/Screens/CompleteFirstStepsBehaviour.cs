using Farshot.Engine;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.Screens;

/// <summary>The player knows now how to shoot: the next start of the game leads to the lobby.</summary>
public sealed class CompleteFirstStepsBehaviour : InstantBehaviour
{
    [Inject] private readonly ITutorialManager tutorials = null!;

    protected override void Execute() => tutorials.CompleteFirstLoadSequence();
}
