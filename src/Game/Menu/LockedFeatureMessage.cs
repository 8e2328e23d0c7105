using Farshot.Game.Core.Texts;
using Farshot.Game.UI;

namespace Farshot.Game.Menu;

/// <summary>Tells the player why something does not open.</summary>
public sealed class LockedFeatureMessage(TinyMessagePopup tinyMessages, Localization texts)
{
    private const float Seconds = 1.5f;

    /// <summary>Names the wins that open it; false when wins are not what it takes.</summary>
    public bool TryShow(int unlockWins)
    {
        if (unlockWins <= 0) return false;
        tinyMessages.ShowMessage(texts.Format("HomeScreen.UnlockAfterNWins", unlockWins), Seconds);
        return true;
    }
}
