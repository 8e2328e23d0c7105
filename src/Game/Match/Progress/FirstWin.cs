using Farshot.Engine;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Progress;

/// <summary>Completes the tutorial for players who have already won a ladder match, even if the save does not say so.</summary>
public sealed class FirstWin(GameplayManager games, ITutorialManager tutorials) : IPostInitialize
{
    public void PostInitialize()
    {
        if (games.GlobalGamesWon > 0 && !tutorials.IsFirstLoadSequenceComplete) tutorials.CompleteFirstLoadSequence();
    }
}
