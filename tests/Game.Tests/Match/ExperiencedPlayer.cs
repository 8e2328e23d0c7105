using Farshot.Game.Modes;

namespace Farshot.Game.Tests.Match;

/// <summary>Somebody who has his first match behind him: no opponent makes it easy for him any more.</summary>
public sealed class ExperiencedPlayer : ITutorialManager
{
    public bool IsFirstLoadSequenceComplete => true;
    public void CompleteFirstLoadSequence() { }
}
