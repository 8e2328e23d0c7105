using Farshot.Engine;
using Farshot.Game.Match.Steps;
using Farshot.Game.Match.Steps.Cameras;

namespace Farshot.Game.Features.Tourneys.Rounds;

/// <summary>Chance decides who shoots first.</summary>
public sealed class SurvivalRandomizeFirstTurnBehaviour : InstantBehaviour
{
    private const float PlayerChance = 50; // per cent

    [Inject] private readonly SurvivalRankedManager tourney = null!;
    [Inject] private readonly RandomSource random = null!;

    public GameplayController Controller { get; set; } = null!;

    protected override void Execute()
    {
        if (!tourney.MatchIsRunning) return;
        tourney.IsPlayersFirstTurn = random.Range(0f, 100f) < PlayerChance;
        Controller.StartBaseBehaviourIndex = tourney.IsPlayersFirstTurn ? 0
            : Controller.BaseGameplayBehaviour.FindLastIndex(static step => step is CameraShowCharacterBehaviour); // the view turns to whoever is next
    }
}
