using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.WorldClash;

/// <summary>A tug of war: two colours in one bar, and where they meet, the globe.</summary>
public sealed class ClashScale : Component
{
    private const float Least = 0.12f; // the globe stays on the bar

    public required BarFill OwnFill { get; set; }
    public required BarFill OtherFill { get; set; }
    public required Placement Globe { get; set; }
    public required Label Own { get; set; }
    public required Label Other { get; set; }

    /// <summary>The own team's part of all points.</summary>
    public float Share
    {
        get;
        set
        {
            field = value;
            var place = Math.Clamp(value, Least, 1 - Least);
            OwnFill.FillAmount = place;
            Globe.AnchorMin = Globe.AnchorMax = new(place, 0.5f);
            Globe.Transform.Rotation = Turn.ByAngles(0, 0, (0.5f - place) * 720); // it rolls
        }
    } = 0.5f;
}
