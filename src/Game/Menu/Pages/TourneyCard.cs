using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Menu.Pages;

/// <summary>Builds the card of a tourney: a button with a picture of its arena.</summary>
public static class TourneyCard
{
    public const float Width = 1016;
    public const float Height = 690;

    /// <param name="place">A picture below assets.</param>
    /// <param name="focus">The visible part of the picture: 0 for its top, 1 for its bottom.</param>
    /// <param name="facts">Small dark pills below the name.</param>
    public static ButtonPart Build(string place, float focus, string nameKey, Tone tone, params ReadOnlySpan<SceneObject> facts)
    {
        var card = Buttons.Empty(tone, Width, Height);
        (card.Look.Radius, card.Look.Lip) = (56, 18);
        var face = card.Face;
        face.Require<Placement>().SizeDelta = new(0, -18);
        SceneObject row = new("Facts")
        {
            Components = { Placement.AlongBottom(64, new(44, 0, 240, 40)), new HorizontalGroup { Spacing = 18, Alignment = new(0, 0.5f) } },
        };
        row.Children.AddRange(facts);
        face.Children.Add(new("Window")
        {
            Components = { Placement.Fill(new(12)), new Mask { Radius = 46 } },
            Children =
            {
                new("Place") { Components = { Placement.Fill(), new Backdrop { File = place, Focus = focus, IsHitTarget = false } } },
                Parts.Surface("Shade", FadeSkin.To(Color.Lerp(tone.Lip, KitColors.Shade, 0.55f).WithAlpha(0.95f), 0.5f), Placement.Fill()),
            },
        });
        face.Children.Add(Parts.Label("Name", "", TextStyles.Golden(118) with { Side = TextSide.Left }, Placement.AlongBottom(140, new(44, 0, 240, 112)))
            .Translate(nameKey));
        face.Children.Add(row);
        var go = Parts.Icon("Go", SignIcons.Forward, Placement.Sized(92, 92));
        face.Children.Add(new("Door")
        {
            Components = { Placement.At(1, 0, -44, 40, 164, 164), new Surface { Skin = new ButtonSkin(tone, 46, 14), IsHitTarget = false } },
            Children = { go },
        });
        return card;
    }
}
