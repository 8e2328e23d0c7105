namespace Farshot.Gallery;

/// <summary>Everything in the gallery. A new screen or model joins with one line.</summary>
internal static class Entries
{
    public static readonly Entry[] All =
    [
        new WorldEntry("duel-autumn", static () => DuelScene.Build("autumn_forest")),
        new WorldEntry("duel-beach", static () => DuelScene.Build("beach_town")),
        new CanvasEntry("kit-buttons", ButtonSheet.Build),
    ];
}
