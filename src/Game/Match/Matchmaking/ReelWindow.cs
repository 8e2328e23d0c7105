using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Match.Matchmaking;

/// <summary>Round window with a reel of pictures that repeats endlessly.</summary>
public sealed class ReelWindow : Component
{
    private const float Size = 380;

    public required IReadOnlyList<Image> Items { get; set; }

    /// <summary>The position in pictures. At a whole number one picture fills the window.</summary>
    public float Way
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Items.Count; i++) // pictures that leave at the bottom enter again at the top
                Items[i].Object.Parent!.Require<Placement>().Position = new(0, (1 - (i + 1 + value) % Items.Count) * Size);
        }
    }

    /// <param name="margin">Around each picture.</param>
    /// <param name="turning">Creates the component that turns the reel.</param>
    public static SceneObject Build(string name, Placement place, IReadOnlyList<Image> items, float margin, Func<ReelWindow, Component> turning)
    {
        place.SizeDelta = new(Size);
        SceneObject strip = new("Strip") { Components = { Placement.Fill(), new Mask { Radius = Size / 2 } } };
        for (var i = 0; i < items.Count; i++)
        {
            strip.Children.Add(new("Cell")
            {
                Components = { Placement.Sized(Size, Size), new Surface { Skin = new CellSkin(i % 2 == 0), IsHitTarget = false } },
                Children = { new("Item") { Components = { Placement.Fill(new(margin)), items[i] } } },
            });
        }
        ReelWindow window = new() { Items = items };
        return new(name)
        {
            Components = { place, window, turning(window) },
            Children = { Parts.Surface("Window", new WindowSkin(false), Placement.Fill()), strip,
                Parts.Surface("Frame", new WindowSkin(true), Placement.Fill()) },
        };
    }

    /// <summary>Background of one picture; it alternates, so that the movement is visible.</summary>
    private sealed record CellSkin(bool IsLight) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            if (IsLight) painter.Box(0, 0, width, height, 0, Color.Parse("#fff1d6"), Color.Parse("#ffcf9e"));
            else painter.Box(0, 0, width, height, 0, Color.Parse("#ffe0c2"), Color.Parse("#f5a887"));
        }
    }

    private sealed record WindowSkin(bool IsFrame) : Skin
    {
        public override float Ends => float.PositiveInfinity;

        public override void Draw(Painter painter, float width, float height)
        {
            if (IsFrame)
            {
                painter.Frame(0, 0, width, height, width / 2, 28, KitColors.Ink);
                painter.Frame(0, 0, width, height, width / 2, 14, Tone.Gold.Top);
                return;
            }
            painter.Shadow(6, 16, width - 12, height, width / 2, 30, KitColors.Shade.WithAlpha(0.4f));
            painter.Box(0, 0, width, height, width / 2, Color.Parse("#fff1d6"), Color.Parse("#f5a887"));
        }
    }
}
