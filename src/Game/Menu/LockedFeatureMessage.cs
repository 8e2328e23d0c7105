using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Menu.Config;
using Farshot.Game.UI;

namespace Farshot.Game.Menu;

/// <summary>Message with the number of wins that unlocks a feature.</summary>
public sealed class LockedFeatureMessage(TinyMessagePopup tinyMessages, Localization texts, RemoteConfigsManager configs)
{
    /// <summary>Shows the message. Returns false if the feature does not depend on wins.</summary>
    /// <param name="seconds">Display time; null for the common one in the settings.</param>
    public bool TryShow(int unlockWins, float? seconds = null)
    {
        if (unlockWins <= 0) return false;
        tinyMessages.ShowMessage(texts.Format("HomeScreen.UnlockAfterNWins", unlockWins), seconds ?? configs.Get<LockedButtonMessageRemoteConfig>().MessageDuration);
        return true;
    }
}
