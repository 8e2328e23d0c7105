using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Core;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>An offer that comes by itself: what is in it, what it costs, and an easy way to say no.</summary>
public static class OfferPopupTemplate
{
    private const float Width = 940;

    /// <summary>Something in the pack. The first one is the largest.</summary>
    /// <param name="Text">How much of it, or the key of its name.</param>
    public sealed record Content(Picture Picture, string Text, RarityType Rarity = RarityType.Uncommon);

    /// <param name="title">The key of the offer's name.</param>
    /// <param name="text">The key of what there is to say about it.</param>
    public static SceneObject Build(string title, string text, Price price, params IReadOnlyList<Content> contents)
    {
        var window = Panels.Popup("", Width, 1240, hasClose: false);
        var ribbon = window.Find("Ribbon")!;
        ribbon.Translate(title);
        ribbon.Require<Placement>().Position = new(0, 112);
        ribbon.Require<Surface>().Skin = new RibbonSkin(Tone.Violet); // red would be lost on the awning
        var awning = Parts.Surface("Awning", new AwningSkin(96, IsRoof: true), Placement.At(0.5f, 1, 0, 40, Width + 40, 150));
        window.Children.Add(awning);
        awning.SiblingIndex = 1; // the ribbon hangs before it
        SceneObject stage = new("Stage")
        {
            Components = { Placement.AlongTop(724, new(0, 24, 0, 0)), new Surface { Skin = new StageSkin() } },
            Children =
            {
                Parts.Sun(Placement.At(0.5f, 0.5f, 0, 60, 840, 840), Color.Parse("#ffe9a0"), 0.4f),
                Main(contents[0]),
            },
        };
        for (var side = 0; side + 1 < contents.Count; side++) stage.Children.Add(Side(contents[side + 1], side));
        var yes = Buttons.Price(price, 480, 152);
        yes.Name = "Yes";
        yes.Require<Placement>().Hang(1, 0, -14, 14);
        var no = Buttons.Text("", Tone.Blue, 300, 152).Translate("Store.Later");
        no.Name = "No";
        no.Require<Placement>().Hang(0, 0, 14, 14);
        var content = window.Find("Content")!;
        content.Children.Add(stage);
        content.Children.Add(Parts.Label("Text", "", TextStyles.Body with { Size = 40 }, Placement.AlongBottom(110, new(20, 0, 20, 188))).Translate(text));
        content.Children.Add(no);
        content.Children.Add(yes);
        content.Children.Add(new("Shine") { Components = { Placement.At(1, 0, -14, 29, 480, 137) }, Children = { FlashAnimation.Build(40) } });
        return Panels.Screen(window);
    }

    private static SceneObject Main(Content main) => new("Main")
    {
        Components = { Placement.At(0.5f, 1, 0, -56, 370, 480), new Surface { Skin = new CardSkin(main.Rarity) },
            new Arriving { Delay = 0.2f, Sound = "reward_appear" } },
        Transform = { Rotation = Turn.ByAngles(0, 0, 3) },
        Children =
        {
            Parts.Icon("Picture", main.Picture, Placement.At(0.5f, 1, 0, -36, 310, 310)),
            Named(main, new(46) { MinSize = 28 }, Placement.At(0.5f, 0, 0, 62, 330, 60)),
        },
    };

    private static SceneObject Side(Content content, int side) => new("Side")
    {
        Components = { Placement.At(side, 0, side == 0 ? 2 : -2, 22, 280, 340), new Arriving { Delay = 0.32f + 0.12f * side, Sound = "reward_appear" } },
        Children =
        {
            Parts.Icon("Picture", content.Picture, Placement.At(0.5f, 1, 0, -10, 250, 250)),
            Named(content, new(50) { MinSize = 28 }, Placement.At(0.5f, 0, 0, 6, 272, 70)),
        },
    };

    private static SceneObject Named(Content content, TextStyle size, Placement place)
    {
        var label = Parts.Label("Text", content.Text, TextStyles.Number with { Size = size.Size, MinSize = size.MinSize }, place);
        return content.Text.Contains('.') ? label.Translate(content.Text) : label;
    }
}
