using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>A price as shown on its button. There are three kinds of payment: gems, coins, and a rewarded video.</summary>
/// <param name="Icon">The currency.</param>
/// <param name="Text">The amount, or a localization key.</param>
/// <param name="Tone">Green if available now, grey if later.</param>
public sealed record Price(Picture Icon, string Text, Tone Tone, bool IsKey = false)
{
    public static readonly Price Video = new(SignIcons.Video, "Store.Free", Tone.Green, IsKey: true);

    public static Price Gems(int amount) => new(CurrencyIcons.Gems, $"{amount}", Tone.Green);
    public static Price Money(int amount) => new(CurrencyIcons.Money, $"{amount}", Tone.Green);

    /// <summary>Free again after this time.</summary>
    public static Price Later(string time) => new(SignIcons.Clock, time, Tone.Grey);
}
