using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.UI.Matchmaking;

/// <summary>A round window behind which pictures run past, one after the other and round again.</summary>
public sealed class ReelWindow : Component
{
    private const float Size = 380;

    public required IReadOnlyList<Image> Items { get; set; }

    /// <summary>How many pictures have passed. At a whole number one of them fills the window.</summary>
    public float Way
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Items.Count; i++) // what has left below comes in again from above
                Items[i].Object.Require<Placement>().Position = new(0, (1 - (i + 1 + value) % Items.Count) * Size);
        }
    }

    /// <param name="turning">What turns it.</param>
    public static SceneObject Build(string name, Placement place, IReadOnlyList<Image> items, Func<ReelWindow, Component> turning)
    {
        place.SizeDelta = new(Size);
        SceneObject strip = new("Strip") { Components = { Placement.Fill(), new Mask { Radius = Size / 2 } } };
        foreach (var item in items) strip.Children.Add(new("Item") { Components = { Placement.Sized(Size - 20, Size - 20), item } });
        ReelWindow window = new() { Items = items };
        return new(name)
        {
            Components = { place, window, turning(window) },
            Children = { Parts.Surface("Window", new WindowSkin(false), Placement.Fill()), strip, Parts.Surface("Frame", new WindowSkin(true), Placement.Fill()) },
        };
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
