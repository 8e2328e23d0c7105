using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Texts;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Items.Views;
using Farshot.Game.UI;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.Menu.GetMore;

/// <summary>The answer to everybody who wants something and cannot pay it, wherever he stands.</summary>
public sealed class Shortage(
    GetMorePopupService getMore, TinyMessagePopup messages, Localization texts, HapticsManager haptics, SoundManager sounds,
    RemoteConfigsManager configs, EventsManager events)
{
    /// <summary>Tells what is missing, and shows the way to more.</summary>
    /// <param name="isShopping">He is about to buy an offer: gems are sold one shelf further on, and he is led there without another question.</param>
    public void Tell(CurrencyType missing, bool isShopping = false)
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
        events.Fire(new RequestStore(missing));
    }

    /// <summary>For whatever else stands in the way.</summary>
    /// <param name="text">A finished text, already in the player's language.</param>
    public void Tell(string text, Picture? icon = null)
    {
        Refuse();
        messages.ShowMessage(text, icon: icon);
    }

    private void Refuse()
    {
        haptics.PlayDeny();
        sounds.Play("refused");
    }
}
