using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash.Screens;

/// <summary>Balance bar of both teams' points: two colours with the totals on them, and a globe where they meet.</summary>
public sealed class WorldClashBalance : Component
{
    /// <summary>Distance from a total to its end of the bar.</summary>
    internal const float Edge = 40;

    private const float Gap = 14; // distance from a total to the globe

    private float ownRoom = 0.12f; // parts of the bar that the globe must not cover
    private float otherRoom = 0.12f;

    public required BarFill OwnFill { get; set; }
    public required BarFill OtherFill { get; set; }
    public required Placement Globe { get; set; }
    public required Label Own { get; set; }
    public required Label Other { get; set; }

    /// <summary>Limits the globe's position, so that it never covers the totals.</summary>
    public void MakeRoom(string own, string other)
    {
        var length = Object.Require<Placement>().Size.X;
        (ownRoom, otherRoom) = (RoomOf(Own, own), RoomOf(Other, other));

        float RoomOf(Label total, string text) =>
            (Edge + MathF.Min(total.WidthOf(text), total.Object.Require<Placement>().Size.X) + Gap + Globe.Size.X / 2) / length;
    }

    /// <summary>The own team's part of all points, from 0 to 1.</summary>
    public float Share
    {
        get;
        set
        {
            field = value;
            var place = Math.Clamp(value, ownRoom, 1 - otherRoom);
            OwnFill.FillAmount = place;
            Globe.AnchorMin = Globe.AnchorMax = new(place, 0.5f);
            Globe.Transform.Rotation = Turn.ByAngles(0, 0, (0.5f - place) * 720); // rolls with the movement
        }
    } = 0.5f;
}
