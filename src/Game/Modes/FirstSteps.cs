using Farshot.Engine.Storage;

namespace Farshot.Game.Modes;

/// <summary>Remembers whether the player has won his first match, against somebody who makes it easy for him. Until then every start leads there.</summary>
public sealed class FirstSteps(Preferences preferences) : ITutorialManager
{
    private const string Key = "FirstLoadSequenceComplete";

    public bool IsFirstLoadSequenceComplete => preferences.Get(Key, false);

    public void CompleteFirstLoadSequence() => preferences.Set(Key, true);
}
