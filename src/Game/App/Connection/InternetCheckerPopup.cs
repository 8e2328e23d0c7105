using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Connection;

/// <summary>Connection check before features that need the network, such as videos.</summary>
public sealed class InternetCheckerPopup(Network network, TinyMessagePopup messages, Localization texts)
{
    /// <summary>Shows a message if there is no connection. Returns true in that case: the caller must not continue.</summary>
    public bool TryShowPopup()
    {
        if (network.IsReachable) return false;
        messages.ShowMessage(texts.GetTranslation(Constants.Localization.TINY_MESSAGE_CHECK_INTERNET), 1.5f, icon: SignIcons.NoSignal);
        return true;
    }
}
