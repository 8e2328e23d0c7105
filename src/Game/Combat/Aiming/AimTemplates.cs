using Farshot.Engine;
using Farshot.Engine.Graphics;

namespace Farshot.Game.Combat.Aiming;

/// <summary>Templates of the aiming aids: aim line, impact marker, last trajectory. Parent them to the player's fighter.</summary>
public static class AimTemplates
{
    private static readonly Color Cream = Color.Parse("#fff6da");
    private static readonly Color Gold = Color.Parse("#ffd973");
    private static readonly Color Sky = Color.Parse("#9fd4ff");

    public static SceneObject Build()
    {
        Line line = new() { Width = Curve.Straight((0, 0.085f), (1, 0.06f)), DashLength = 0.45f, DashShare = 0.6f, Glow = 1.5f };
        Line outline = new() { DashLength = 0.45f, DashShare = 0.69f };
        Line enhanced = new() { Width = 0.06f, Colors = new(Cream, Gold.WithAlpha(0.2f)), DashLength = 0.45f, Glow = 1.1f };
        Line saved = new() { DashLength = 0.3f, DashShare = 0.4f, Glow = 0.8f };
        Decal landing = new() { Color = Cream.WithAlpha(0.8f), Glow = 1 };
        LastShotLandingMarker landingMarker = new() { Decal = landing };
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
            FlightColors = new(Sky.WithAlpha(0.3f), Sky.WithAlpha(0.7f)),
            LandingMarker = landingMarker,
        };
        SceneObject behind = new("Outline") { Components = { outline } };
        behind.Transform.Position = new(0, 0, 1); // farther from the player's camera than the line, so that it is drawn first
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
                marker,
            },
        };
    }
}
