using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items.Views;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.GetMore;

/// <summary>Handles actions that the player cannot pay for: a sound, haptics, and a message or popup.</summary>
public sealed class Shortage(
    GetMorePopupService getMore, TinyMessagePopup messages, Localization texts, HapticsManager haptics, SoundManager sounds,
    RemoteConfigsManager configs, EventsManager events)
{
    /// <summary>Tells which currency is missing, and shows where to get more.</summary>
    /// <param name="isShopping">Whether the player is buying an offer in the store, where gems are sold as well: scrolls to them without a popup.</param>
    /// <param name="leadsToStore">Whether the store opens where the popup is switched off; otherwise there is only the message.</param>
    public void Tell(CurrencyType missing, bool isShopping = false, bool leadsToStore = true)
    {
        var isMoney = missing is CurrencyType.Money;
        if (configs.Get<GetMorePopupABRemoteConfig>().IsEnabled && (isMoney || !isShopping))
        {
            Refuse();
            getMore.ShowAsync(missing).Forget();
            return;
        }
        Tell(texts.GetTranslation(isMoney ? Constants.Localization.TINY_MESSAGE_MONEY : Constants.Localization.TINY_MESSAGE_GEMS),
            isMoney ? CurrencyIcons.Money : CurrencyIcons.Gems);
        if (leadsToStore) events.Fire(new RequestStore(missing));
    }

    /// <summary>Refuses an action for any other reason.</summary>
    /// <param name="text">A localized text.</param>
    public void Tell(string text, Picture? icon = null)
    {
        Refuse();
        messages.ShowMessage(text, icon: icon);
    }

    private void Refuse()
    {
        haptics.PlayAction(HapticsAction.UITapBlocked);
        sounds.Play("refused");
    }
}
