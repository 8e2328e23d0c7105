using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.UI.Kit;

/// <summary>Builds input controls: switches, sliders, text fields.</summary>
public static class Controls
{
    /// <summary>An on/off switch. It only displays a state: see <see cref="ToggleButton"/>.</summary>
    public static SceneObject Switch(bool isOn)
    {
        SceneObject track = new("On") { Components = { Placement.Fill(new(4)), new BarFill { Tone = Tone.Green } } };
        var knob = Parts.Surface("Knob", new KnobSkin(), Placement.At(0, 0.5f, 0, 0, 72, 72));
        return new("Switch")
        {
            Components =
            {
                Placement.Sized(144, 64),
                new Surface { Skin = new WellSkin() },
                new SwitchLook { IsOn = isOn, Track = track.Get<BarFill>(), Knob = knob.Get<Placement>() },
            },
            Children = { track, knob },
        };
    }

    /// <summary>A slider; the value is in the Slider component.</summary>
    public static SceneObject Slider(float value, float width = 420)
    {
        SceneObject fill = new("Fill") { Components = { Placement.Fill(new(4)), new BarFill { Tone = Tone.Blue } } };
        var knob = Parts.Surface("Knob", new KnobSkin(), Placement.Sized(64, 64));
        return new("Slider")
        {
            Components =
            {
                Placement.Sized(width, 40),
                new Surface { Skin = new WellSkin() },
                new Slider { Value = value, Bar = fill.Get<BarFill>(), Knob = knob.Get<Placement>() },
            },
            Children = { fill, knob },
        };
    }

    /// <summary>A single-line text field; the text is in the InputField component.</summary>
    /// <param name="sign">An icon at the right end.</param>
    public static SceneObject Field(string hint, float width = 600, int mostLetters = 20, Picture? sign = null)
    {
        Padding room = new(30, 0, sign is null ? 30 : 68, 0);
        TextStyle style = new(38) { MinSize = 20, Side = TextSide.Left };
        var caret = Parts.Surface("Caret", new CaretSkin(), Placement.At(0, 0.5f, 0, 0, 4, 46));
        caret.Active = false;
        var text = Parts.Label("Text", "", style, Placement.Fill(room));
        text.Children.Add(caret);
        var faint = Parts.Label("Hint", hint, style with { IsBold = false }, Placement.Fill(room), KitColors.SoftInk.WithAlpha(0.7f));
        SceneObject field = new("Field")
        {
            Components =
            {
                Placement.Sized(width, 84),
                new Surface { Skin = new FieldSkin() },
                new InputField { Label = text.Get<Label>(), Hint = faint, Caret = caret.Get<Placement>(), MostLetters = mostLetters },
            },
            Children = { faint, text },
        };
        if (sign is not null) field.Children.Add(Parts.Icon("Sign", sign, Placement.Around(1, 0.5f, -36, 0, 54)));
        return field;
    }

    private sealed record CaretSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height) => painter.Box(0, 0, width, height, 2, KitColors.Ink);
    }

    private sealed record FieldSkin : Skin
    {
        public override void Draw(Painter painter, float width, float height)
        {
            painter.Box(-4, -4, width + 8, height + 8, 28, KitColors.Ink);
            painter.Box(0, 0, width, height, 24, KitColors.PaperBottom, KitColors.White);
            painter.Rim(0, 0, width, height, 24, 6, KitColors.Shade.WithAlpha(0.16f));
        }
    }
}
