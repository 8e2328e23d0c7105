using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Menu.Config;
using Farshot.Game.UI;

namespace Farshot.Game.Menu;

/// <summary>Short message that says how many wins unlock a feature.</summary>
public sealed class LockedFeatureMessage(TinyMessagePopup tinyMessages, Localization texts, RemoteConfigsManager configs)
{
    /// <summary>Shows the message; false when wins do not unlock the feature.</summary>
    /// <param name="seconds">How long it is shown; as long as the settings say for all buttons when it is null.</param>
    public bool TryShow(int unlockWins, float? seconds = null)
    {
        if (unlockWins <= 0) return false;
        tinyMessages.ShowMessage(texts.Format("HomeScreen.UnlockAfterNWins", unlockWins), seconds ?? configs.Get<LockedButtonMessageRemoteConfig>().MessageDuration);
        return true;
    }
}
