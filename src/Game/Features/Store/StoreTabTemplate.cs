using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Engine.Text;
using Farshot.Game.Combat.Portraits;
using Farshot.Game.Items;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Effects;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Skins;

namespace Farshot.Game.Features.Store;

/// <summary>Layout of the store: a costume in the shop window, then the shelves, all scrolling below the awning.</summary>
public static class StoreTabTemplate
{
    public const float AwningHeight = 214;
    private const float AboveTabs = 186;
    private const float WindowHeight = 640;

    private static readonly Tone Paper = new(KitColors.PaperTop, KitColors.PaperBottom, KitColors.PaperEdge);

    public static SceneObject Build()
    {
        var content = Columns.Build("Content", 20, new(0, AwningHeight + 18, 0, 40));
        var window = Columns.Window(content, Placement.Fill(new(0, 0, 0, AboveTabs)));
        SceneObject awning = new("Awning") { Components = { Placement.AlongTop(AwningHeight), new Surface { Skin = new AwningSkin() } } };
        window.Children.Add(awning); // part of the list for drags and the wheel, but what is scrolled behind it cannot be bought
        var (front, start) = (Line("Front"), Line("Start"));
        StoreScreen screen = new()
        {
            Front = front,
            Start = start,
            Scroll = window.Require<ScrollView>(),
            ShowWindow = Section("Show window", front),
            FreeShelf = Section("Free", start),
            ChestShelf = Section("Chests"),
            Deals = Section("Deals"),
            Bundles = Bundles(),
            MoneyShelf = Section("Money"),
            GemShelf = Section("Gems"),
        };
        return new("Store")
        {
            Components = { Placement.Fill(), new Surface { Skin = new WallSkin() }, new StoreTabView { LegacyView = screen }, screen },
            Children = { window },
        };

        // Sections that stand side by side in a wide window.
        SceneObject Line(string name)
        {
            SceneObject line = new(name) { Components = { new Placement { Fit = Fit.Both }, new HorizontalGroup() } };
            content.Children.Add(line);
            return line;
        }

        SceneObject Bundles()
        {
            SceneObject bundles = new("Bundles") { Components = { new Placement { Fit = Fit.Both }, new GridGroup { Spacing = new(20), Alignment = new(0.5f, 1) } } };
            content.Children.Add(bundles);
            return bundles;
        }

        SceneObject Section(string name, SceneObject? line = null)
        {
            SceneObject section = new(name)
            {
                Components = { new Placement { SizeDelta = new(Canvas.Width, 0), Fit = Fit.Height }, new VerticalGroup { Spacing = 20 } },
            };
            (line ?? content).Children.Add(section);
            return section;
        }
    }

    /// <summary>The current costume on the player's fighter.</summary>
    public static (SceneObject Window, SceneObject Fighter, Button TryOn, Button Buy) ShowWindow(Costume costume)
    {
        SceneObject pieces = new("Pieces") { Components = { Placement.At(1, 1, -46, -190, 500, 90), new HorizontalGroup { Spacing = 12.5f } } };
        foreach (var piece in costume.Pieces)
            pieces.Children.Add(new("Piece")
            {
                Components = { Placement.Sized(90, 90), new Surface { Skin = new WellSkin(24), IsHitTarget = false } },
                Children = { FilePicture.Build("Picture", ItemPicture.PathOf(piece.Item), Placement.Sized(90, 90)) },
            });
        var buy = Buttons.Price(costume.Price!, 500, 140).Hang(1, 0, -46, 46);
        var tryOn = Buttons.Text("", Tone.Blue, 500, 112).Translate("Store.TryOn").Hang(1, 0, -46, 204);
        SceneObject fighter = new("Fighter")
        {
            Components =
            {
                Placement.At(0, 0, -44, 8, 540, 600), new Image(), new Button(),
                new FighterPortrait { Size = (1080, 1200), Eye = new(0.2f, 1.2f, 3.75f), Target = new(0, 0.92f, 0) },
                new CostumeFigure { Costume = costume },
            },
        };
        SceneObject window = new("Show window")
        {
            Components = { Placement.Sized(1016, WindowHeight), new Surface { Skin = new ShowWindowSkin() } },
            Children =
            {
                Parts.Surface("Podium", new PodiumSkin(Paper), Placement.At(0, 0, 30, -16, 390, 132)),
                fighter,
                Parts.Label("Name", "", TextStyles.Golden(78) with { Side = TextSide.Left }, Placement.At(1, 1, -196, -30, 350, 92)).Translate(costume.Name),
                Parts.Label("Text", "", TextStyles.Number with { Size = 36, Side = TextSide.Left }, Placement.At(1, 1, -46, -124, 500, 52))
                    .Translate("Store.CostumePieces", costume.Pieces.Count),
                pieces,
                tryOn,
                buy,
                new("Shine") { Components = { Placement.At(1, 0, -46, 60, 500, 126) }, Children = { FlashAnimation.Build(37) } },
            },
        };
        return (window, fighter, tryOn.Button, buy.Button);
    }
}
