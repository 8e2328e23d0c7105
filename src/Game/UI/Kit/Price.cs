using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>What something costs, as it stands on its button. There are three kinds of money: gems, coins, and a watched video.</summary>
/// <param name="Icon">In what it is paid.</param>
/// <param name="Text">How much; the key of a text where it is none.</param>
/// <param name="Tone">Green can be had now, grey later.</param>
public sealed record Price(Picture Icon, string Text, Tone Tone, bool IsKey = false)
{
    public static readonly Price Video = new(SignIcons.Video, "Store.Free", Tone.Green, IsKey: true);

    public static Price Gems(int amount) => new(CurrencyIcons.Gems, $"{amount:N0}", Tone.Green);
    public static Price Money(int amount) => new(CurrencyIcons.Money, $"{amount:N0}", Tone.Green);

    /// <summary>Free again after this time.</summary>
    public static Price Later(string time) => new(SignIcons.Clock, time, Tone.Grey);
}
