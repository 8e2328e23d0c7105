using Farshot.Engine;
using Farshot.Game.Match.Feats;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>From now on feats count. The screen over the duel must be there.</summary>
public sealed class ActionPhaseStartLevel : InstantBehaviour
{
    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly IActionTournament tournament = null!;

    protected override void Execute()
    {
        feats.StartLevel();
        tournament.StartLevel();
    }
}
