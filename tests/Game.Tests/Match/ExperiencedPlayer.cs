using Farshot.Game.Modes;

namespace Farshot.Game.Tests.Match;

/// <summary>A player who has completed the first match: opponents have no handicap any more.</summary>
public sealed class ExperiencedPlayer : ITutorialManager
{
    public bool IsFirstLoadSequenceComplete => true;
    public void CompleteFirstLoadSequence() { }
}
