using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI.Kit;

/// <summary>
/// Buttons to put into templates. Each carries a <see cref="Button"/>, whose OnPointerClick says what it does. The text is the
/// child "Face/Text", the picture "Face/Icon".
/// </summary>
public static class Buttons
{
    private static readonly TextStyle PlaceName = TextStyles.Number with { Size = 32, Height = TextHeight.Top, Wraps = true, Leading = 0.95f };

    public static SceneObject Text(string text, Tone tone, float width = 360, float height = 140, TextStyle? style = null) =>
        Build(text, tone, width, height, Parts.Label("Text", text, style ?? TextStyles.Button, Placement.Fill(new(Math.Min(24, width * 0.1f), 0))));

    public static SceneObject Icon(Picture icon, Tone tone, float size = 100, float iconShare = 0.62f) =>
        Build("Button", tone, size, size + 2, Parts.Icon("Icon", icon, Placement.Sized(size * iconShare, size * iconShare)));

    /// <summary>A picture and a text, side by side: a price, or what waits behind the button.</summary>
    public static SceneObject IconText(Picture icon, string text, Tone tone, float width = 360, float height = 140, TextStyle? style = null)
    {
        var button = Build(text, tone, width, height,
            Parts.Icon("Icon", icon, Placement.Sized(height * 0.66f, height * 0.66f)),
            Parts.Label("Text", text, style ?? TextStyles.Button, new() { Fit = Fit.Both }));
        button.Find("Face")!.Add(new HorizontalGroup { Spacing = 14, Padding = new(24, 0) });
        return button;
    }

    /// <summary>A way to another place, for the sides of a menu: a large picture with its name below.</summary>
    public static SceneObject Place(Picture icon, string name, Tone tone)
    {
        var button = Build(name, tone, 132, 132, Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -8, 98, 98)));
        button.Children.Add(Parts.Label("Text", name, PlaceName, Placement.At(0.5f, 0, 0, -52, 164, 82)));
        return button;
    }

    /// <summary>One of several to choose from, under a <see cref="SelectablesHandler"/>: gold and ticked while it is the chosen one.</summary>
    public static SceneObject Choice(Picture icon, string name, bool isSelected = false)
    {
        var button = Build(name, Tone.Dusk, 172, 150,
            Parts.Icon("Icon", icon, Placement.At(0.5f, 1, 0, -8, 92, 92)),
            Parts.Label("Text", name, TextStyles.Number with { Size = 32 }, Placement.AlongBottom(40, new(8, 0, 8, 4))));
        var tick = Parts.Icon("Tick", SignIcons.Check, new() { AnchorMin = new(1), AnchorMax = new(1), Position = new(-12, -8), SizeDelta = new(58) });
        tick.Active = false;
        button.Children.Add(tick);
        var choice = button.Require<Button>();
        (choice.SelectedState, choice.IsSelected) = (tick, isSelected);
        button.Add(new ChoiceLook());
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
                new Baked(),
                surface,
                new ButtonLook { Tone = tone, Radius = Math.Clamp(height * 0.26f, 18, 46), Lip = lip, Surface = surface, Face = face.Get<Placement>() },
                new Button(),
            },
            Children = { face },
        };
    }
}
