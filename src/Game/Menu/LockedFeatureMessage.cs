using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Menu.Config;
using Farshot.Game.UI;

namespace Farshot.Game.Menu;

/// <summary>Message with the number of wins that unlocks a feature.</summary>
public sealed class LockedFeatureMessage(TinyMessagePopup tinyMessages, Localization texts, RemoteConfigsManager configs)
{
    /// <summary>Shows the message. Returns false if the feature does not depend on wins, or if settings disable the common message.</summary>
    /// <param name="seconds">Display time; null for the common message.</param>
    public bool TryShow(int unlockWins, float? seconds = null)
    {
        var common = configs.Get<LockedButtonMessageRemoteConfig>();
        if (unlockWins <= 0 || seconds is null && !common.IsEnabled) return false;
        tinyMessages.ShowMessage(texts.Format("HomeScreen.UnlockAfterNWins", unlockWins), seconds ?? common.MessageDuration);
        return true;
    }
}
