using Farshot.Game.Core;
using Farshot.Game.Core.Texts;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.App.Connection;

/// <summary>Stands before everything that needs a connection, such as a video.</summary>
public sealed class InternetCheckerPopup(Network network, TinyMessagePopup messages, Localization texts)
{
    /// <summary>Tells the player that there is no connection, if there is none. True: do not go on.</summary>
    public bool TryShowPopup()
    {
        if (network.IsReachable) return false;
        messages.ShowMessage(texts.GetTranslation(Constants.Localization.TINY_MESSAGE_CHECK_INTERNET), icon: SignIcons.NoSignal);
        return true;
    }
}
