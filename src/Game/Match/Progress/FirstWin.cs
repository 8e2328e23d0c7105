using Farshot.Engine;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Progress;

/// <summary>Whoever has won a match of the ladder knows how to shoot, also when nobody remembers that he has learned it.</summary>
public sealed class FirstWin(GameplayManager games, ITutorialManager tutorials) : IPostInitialize
{
    public void PostInitialize()
    {
        if (games.GlobalGamesWon > 0 && !tutorials.IsFirstLoadSequenceComplete) tutorials.CompleteFirstLoadSequence();
    }
}
