using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Templates of the aiming aids: aim line, impact marker, last trajectory. Parent them to the player's fighter.</summary>
public static class AimTemplates
{
    private const float Unbroken = 9; // share of a dash: a solid line with sharp edges

    private static readonly Color Cream = Color.Parse("#fff6da");
    private static readonly Color Gold = Color.Parse("#ffd973");
    private static readonly Color Sky = Color.Parse("#9fd4ff");
    private static readonly Color Violet = Color.Parse("#d000ff");
    private static readonly Color Purple = Color.Parse("#a800d0");

    public static SceneObject Build()
    {
        Line line = new() { Width = Curve.Straight((0, 0.085f), (1, 0.06f)), DashLength = 0.45f, DashShare = 0.6f, Glow = 1.5f };
        Line outline = new() { DashLength = 0.45f, DashShare = 0.69f };
        Line enhanced = new() { Width = 0.06f, Colors = new(Cream, Gold.WithAlpha(0.2f)), DashLength = 0.45f, Glow = 1.1f };
        Line saved = new() { DashLength = 1, DashShare = Unbroken, Glow = 1.1f };
        Line savedOutline = new() { DashLength = 1, DashShare = Unbroken };
        Decal landing = new() { Sprite = Sprite.Hoop, Color = Violet, Reach = 0.3f }; // does not hang over the edge of a cliff
        LastShotLandingMarker landingMarker = new() { Decal = landing, Size = 1.5f };
        Decal pass = new() { Sprite = Sprite.Cross, Color = Violet, Reach = 0 };
        LastShotLandingMarker passMarker = new() { Decal = pass, Size = 1.1f };
        SceneObject marker = new("High point") { Active = false, Components = { new Decal { Color = Gold, Size = 0.9f, Glow = 1.3f } } };

        TrajectoryLineHandler lines = new()
        {
            LegacyLine = line,
            LegacyColors = Cream,
            LegacyOutline = outline,
            EnhancedLine = enhanced,
            Resolution = 50,
        };
        AimPointMarkerHandler point = new()
        {
            HighPointMarkers = [marker],
            AimPointScaleByDistance = Curve.Straight((5, 0.7f), (45, 1.6f)),
        };
        SavedTrajectoryHandler last = new()
        {
            SavedLine = saved,
            AimColors = new(Sky.WithAlpha(0.7f), Sky.WithAlpha(0.25f)),
            FlightOutline = savedOutline,
            FlightColor = Cream,
            FlightOutlineColor = Purple,
            FlightWidth = Curve.Straight((0, 0.001f), (1, 0.004f)),
            Settings = new() { SimulationTimeMultiplier = 2 }, // seen from behind, the line bends sharply at its top
            LandingMarker = landingMarker,
            PassMarker = passMarker,
        };
        SceneObject behind = new("Outlines") { Components = { outline, savedOutline } };
        behind.Transform.Position = new(0, 0, 1); // farther from the player's camera than the lines, so that they are drawn first
        return new("Aim")
        {
            Components = { new TrajectoryRenderer { Line = lines, Marker = point, Saved = last }, lines, point, last },
            Children =
            {
                behind,
                new("Line") { Components = { line, new TrajectoryMoveEffect { Line = line } } },
                new("Enhanced line") { Components = { enhanced, new TrajectoryMoveEffect { Line = enhanced } } },
                new("Last line") { Components = { saved } },
                new("Landing") { Components = { landing, landingMarker } },
                new("Pass") { Components = { pass, passMarker } },
                marker,
            },
        };
    }
}
