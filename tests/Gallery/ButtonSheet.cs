using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Gallery;

internal static class ButtonSheet
{
    public static SceneObject Build() => new("Buttons")
    {
        Components = { Placement.Fill(new(40)), new VerticalGroup { Spacing = 40, Alignment = new(0.5f, 1) } },
        Children =
        {
            Button("DUEL!", Tone.Gold),
            Button("Armory", Tone.Blue),
            Button("Später mit sehr langem Text", Tone.Green),
            new("Panel")
            {
                Components = { Placement.Sized(700, 400), new Surface { Skin = new PanelSkin() } },
                Children =
                {
                    new("Text")
                    {
                        Components =
                        {
                            Placement.Fill(new(50)),
                            new Label { Style = TextStyles.Body, Color = KitColors.Ink, Text = "A panel with <color=red>rich</color> text, <size=150%>large</size> words, Ελληνικά, Кириллица, العربية 123 and עברית." },
                        },
                    },
                },
            },
        },
    };

    private static SceneObject Button(string text, Tone tone) => new(text)
    {
        Components = { Placement.Sized(420, 140), new Surface { Skin = new ButtonSkin(tone) } },
        Children =
        {
            new("Text") { Components = { Placement.Fill(new(26, 0, 26, 14)), new Label { Text = text, Style = TextStyles.Button } } },
        },
    };
}
