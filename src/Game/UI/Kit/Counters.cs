using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>A counter with a button to get more.</summary>
public sealed class WalletCounter() : IconTextPart("Counter")
{
    public Button More => RequireInTree<Button>();
}

/// <summary>Counters: dark pills with a number or a time.</summary>
public static class Counters
{
    private const float Height = 64;

    /// <summary>A pill whose width follows its text, for a timer or a small price.</summary>
    public static IconTextPart Pill(Picture icon, string text, float height = 48) => new("Pill")
    {
        Components =
        {
            new Placement { SizeDelta = new(0, height), Fit = Fit.Width },
            new Surface { Skin = new WellSkin(), IsHitTarget = false },
            new HorizontalGroup { Padding = new(4, 0, height * 0.4f, 0), Spacing = 6 },
        },
        Children =
        {
            Parts.Icon("Icon", icon, Placement.Sized(height * 1.1f, height * 1.1f)),
            Parts.Label("Text", text, TextStyles.Number with { Size = height * 0.66f }, new() { Fit = Fit.Both }),
        },
    };

    public static IconTextPart Currency(Picture icon, string amount, float width = 262) => Fill(new IconTextPart("Counter"), icon, amount, width, 20);

    public static WalletCounter Wallet(Picture icon, string amount, float width = 262)
    {
        var counter = Fill(new WalletCounter(), icon, amount, width, 64);
        var more = Buttons.Icon(SignIcons.Plus, Tone.Green, 54);
        more.Name = "More";
        var place = more.Get<Placement>()!;
        place.AnchorMin = place.AnchorMax = new(1, 0.5f);
        place.Position = new(-30, 0);
        counter.Children.Add(more);
        return counter;
    }

    private static T Fill<T>(T counter, Picture icon, string amount, float width, float right) where T : SceneObject
    {
        counter.Components.AddRange(Placement.Sized(width, Height), new BitmapCache(), new Surface { Skin = new WellSkin(HasShadow: true) });
        counter.Children.AddRange(
            Parts.Label("Text", amount, TextStyles.Number with { Size = 38, MinSize = 18 }, Placement.Fill(new(60, 0, right, 0))),
            Parts.Icon("Icon", icon, Placement.Around(0, 0.5f, 16, 0, 88)));
        return counter;
    }
}
