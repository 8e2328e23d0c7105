using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>A button with its parts.</summary>
public class ButtonPart(string name) : SceneObject(name)
{
    public Button Button => Require<Button>();
    public ButtonLook Look => Require<ButtonLook>();

    /// <summary>Contains what moves when the button is pressed.</summary>
    public SceneObject Face => Require<PressedEffect>().ScaledTransform;
}

public sealed class IconButton() : ButtonPart("Button")
{
    public Image Icon => RequireInTree<Image>();
}

public class TextButton(string name) : ButtonPart(name)
{
    public Label Label => RequireInTree<Label>();
}

public sealed class IconTextButton(string name) : TextButton(name)
{
    public Image Icon => RequireInTree<Image>();
}

/// <summary>Builds buttons for templates.</summary>
public static class Buttons
{
    private static readonly TextStyle PlaceName = TextStyles.Number with { Size = 32, Height = TextHeight.Top, Wraps = true, Leading = 0.95f };

    public static TextButton Text(string text, Tone tone, float width = 360, float height = 140, TextStyle? style = null) =>
        Build(new TextButton(text), tone, width, height, Parts.Label("Text", text, style ?? TextStyles.Button, Placement.Fill(new(Math.Min(24, width * 0.1f), 0))));

    /// <summary>A button without content: the caller fills its face.</summary>
    public static ButtonPart Empty(Tone tone, float width, float height) => Build(new ButtonPart("Button"), tone, width, height);

    public static IconButton Icon(Picture icon, Tone tone, float size = 100, float iconShare = 0.62f) =>
        Build(new IconButton(), tone, size, size + 2, Parts.Icon("Icon", icon, Placement.Sized(size * iconShare, size * iconShare)));

    /// <summary>A button in an upper corner of a page: close on the right, help on the left.</summary>
    /// <param name="side">0 is left, 1 right.</param>
    public static IconButton Corner(string name, Picture icon, Tone tone, float side = 1)
    {
        var button = Icon(icon, tone, 96).Hang(side, 1, side == 0 ? 30 : -30, -36);
        button.Name = name;
        return button;
    }

    /// <summary>The close button of a page.</summary>
    public static IconButton Close()
    {
        var close = Corner("Close", SignIcons.Close, Tone.Red);
        close.Button.IsBackButton = true;
        return close;
    }

    /// <summary>The main action at the bottom of an event's page.</summary>
    /// <param name="key">Localization key of the text.</param>
    public static TextButton AtFoot(string key) =>
        Text("", Tone.Gold, 620, 168, TextStyles.Title with { Size = 80 }).Translate(key).Hang(0.5f, 0, 0, 56);

    /// <summary>The continue button at the bottom of a result. Its <see cref="Group"/> fades it in after everything else was shown.</summary>
    public static TextButton Next(float width, float height)
    {
        var next = Text("", Tone.Gold, width, height, TextStyles.Title).Translate("Match.Next");
        next.Name = "Next";
        next.Button.IsBackButton = true;
        next.Add(new Group());
        var place = next.Require<Placement>();
        place.AnchorMin = place.AnchorMax = new(0.5f, 0);
        place.Position = new(0, 165);
        return next;
    }

    /// <summary>A picture and a text side by side: a price, or a destination.</summary>
    public static IconTextButton IconText(Picture icon, string text, Tone tone, float width = 360, float height = 140, TextStyle? style = null)
    {
        var button = Build(new IconTextButton(text), tone, width, height,
            Parts.Icon("Icon", icon, Placement.Sized(height * 0.66f, height * 0.66f)),
            Parts.Label("Text", text, style ?? TextStyles.Button, new() { Fit = Fit.Both }));
        button.Face.Add(new HorizontalGroup { Spacing = 14, Padding = new(24, 0) });
        return button;
    }

    /// <summary>A price button in the price's own colour. It is never gold like the buttons that continue.</summary>
    public static IconTextButton Price(Price price, float width = 264, float height = 96)
    {
        var button = IconText(price.Icon, price.IsKey ? "" : price.Text, price.Tone, width, height, TextStyles.Button with { Size = height * 0.44f });
        button.Name = "Price";
        button.Button.MergesDoubleClicks = true;
        if (price.IsKey) button.Translate(price.Text);
        return button;
    }

    /// <summary>Navigation button for the sides of a menu: a large picture with its name below.</summary>
    public static IconTextButton Place(Picture icon, string name, Tone tone)
    {
        var button = Build(new IconTextButton(name), tone, 132, 132, Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -8, 98, 98)));
        var text = Parts.Label("Text", name, PlaceName, Placement.At(0.5f, 0, 0, -52, 164, 82));
        text.Add(new HitArea()); // many players tap the name
        button.Children.Add(text);
        return button;
    }

    private static T Build<T>(T button, Tone tone, float width, float height, params ReadOnlySpan<SceneObject> content) where T : ButtonPart
    {
        var lip = Math.Clamp(height * 0.1f, 8, 18);
        SceneObject face = new("Face") { Components = { Placement.Fill(new(0, 0, 0, lip)) } };
        face.Children.AddRange(content);
        Surface surface = new();
        button.Components.AddRange(
            Placement.Sized(width, height),
            new BitmapCache(),
            surface,
            new ButtonLook { Tone = tone, Radius = Math.Clamp(height * 0.26f, 18, 46), Lip = lip, Surface = surface, Face = face.Get<Placement>() },
            new PressedEffect { ScaledTransform = face },
            new Button());
        button.Children.Add(face);
        return button;
    }
}
