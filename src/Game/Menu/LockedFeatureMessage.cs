using Farshot.Game.Core.Texts;
using Farshot.Game.UI;

namespace Farshot.Game.Menu;

/// <summary>Message for a locked feature.</summary>
public sealed class LockedFeatureMessage(TinyMessagePopup tinyMessages, Localization texts)
{
    private const float Seconds = 1.5f;

    /// <summary>Shows the number of wins that unlocks it. Returns false if it does not depend on wins.</summary>
    public bool TryShow(int unlockWins)
    {
        if (unlockWins <= 0) return false;
        tinyMessages.ShowMessage(texts.Format("HomeScreen.UnlockAfterNWins", unlockWins), Seconds);
        return true;
    }
}
