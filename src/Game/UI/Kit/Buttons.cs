using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>
/// Builds buttons for templates. Each has a <see cref="Button"/> with the event OnPointerClick. The text is the child
/// "Face/Text", the picture "Face/Icon".
/// </summary>
public static class Buttons
{
    private static readonly TextStyle PlaceName = TextStyles.Number with { Size = 32, Height = TextHeight.Top, Wraps = true, Leading = 0.95f };

    public static SceneObject Text(string text, Tone tone, float width = 360, float height = 140, TextStyle? style = null) =>
        Build(text, tone, width, height, Parts.Label("Text", text, style ?? TextStyles.Button, Placement.Fill(new(Math.Min(24, width * 0.1f), 0))));

    public static SceneObject Icon(Picture icon, Tone tone, float size = 100, float iconShare = 0.62f) =>
        Build("Button", tone, size, size + 2, Parts.Icon("Icon", icon, Placement.Sized(size * iconShare, size * iconShare)));

    /// <summary>A button in an upper corner of a page: close on the right, help on the left.</summary>
    /// <param name="side">0 is left, 1 right.</param>
    public static SceneObject Corner(string name, Picture icon, Tone tone, float side = 1)
    {
        var button = Icon(icon, tone, 96);
        button.Name = name;
        button.Require<Placement>().Hang(side, 1, side == 0 ? 30 : -30, -36);
        return button;
    }

    /// <summary>The close button of a page.</summary>
    public static SceneObject Close()
    {
        var close = Corner("Close", SignIcons.Close, Tone.Red);
        close.Require<Button>().IsBackButton = true;
        return close;
    }

    /// <summary>The main action at the bottom of an event's page.</summary>
    /// <param name="key">Localization key of the text.</param>
    public static SceneObject AtFoot(string key)
    {
        var button = Text("", Tone.Gold, 620, 168, TextStyles.Title with { Size = 80 }).Translate(key);
        button.Require<Placement>().Hang(0.5f, 0, 0, 56);
        return button;
    }

    /// <summary>The continue button at the bottom of a result. Its <see cref="Group"/> fades it in after everything else was shown.</summary>
    public static SceneObject Next(float width, float height)
    {
        var next = Text("", Tone.Gold, width, height, TextStyles.Title).Translate("Match.Next");
        next.Name = "Next";
        next.Require<Button>().IsBackButton = true;
        next.Add(new Group());
        var place = next.Require<Placement>();
        place.AnchorMin = place.AnchorMax = new(0.5f, 0);
        place.Position = new(0, 165);
        return next;
    }

    /// <summary>A picture and a text side by side: a price, or a destination.</summary>
    public static SceneObject IconText(Picture icon, string text, Tone tone, float width = 360, float height = 140, TextStyle? style = null)
    {
        var button = Build(text, tone, width, height,
            Parts.Icon("Icon", icon, Placement.Sized(height * 0.66f, height * 0.66f)),
            Parts.Label("Text", text, style ?? TextStyles.Button, new() { Fit = Fit.Both }));
        button.Find("Face")!.Add(new HorizontalGroup { Spacing = 14, Padding = new(24, 0) });
        return button;
    }

    /// <summary>A price button in the price's own colour. It is never gold like the buttons that continue.</summary>
    public static SceneObject Price(Price price, float width = 264, float height = 96)
    {
        var button = IconText(price.Icon, price.IsKey ? "" : price.Text, price.Tone, width, height, TextStyles.Button with { Size = height * 0.44f });
        button.Name = "Price";
        button.Require<Button>().MergesDoubleClicks = true;
        if (price.IsKey) button.Find("Face/Text")!.Translate(price.Text);
        return button;
    }

    /// <summary>Navigation button for the sides of a menu: a large picture with its name below.</summary>
    public static SceneObject Place(Picture icon, string name, Tone tone)
    {
        var button = Build(name, tone, 132, 132, Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -8, 98, 98)));
        var text = Parts.Label("Text", name, PlaceName, Placement.At(0.5f, 0, 0, -52, 164, 82));
        text.Add(new HitArea()); // many players tap the name
        button.Children.Add(text);
        return button;
    }

    private static SceneObject Build(string name, Tone tone, float width, float height, params ReadOnlySpan<SceneObject> content)
    {
        var lip = Math.Clamp(height * 0.1f, 8, 18);
        SceneObject face = new("Face") { Components = { Placement.Fill(new(0, 0, 0, lip)) } };
        foreach (var part in content) face.Children.Add(part);
        Surface surface = new();
        return new(name)
        {
            Components =
            {
                Placement.Sized(width, height),
                new BitmapCache(),
                surface,
                new ButtonLook { Tone = tone, Radius = Math.Clamp(height * 0.26f, 18, 46), Lip = lip, Surface = surface, Face = face.Get<Placement>() },
                new PressedEffect { ScaledTransform = face },
                new Button(),
            },
            Children = { face },
        };
    }
}
