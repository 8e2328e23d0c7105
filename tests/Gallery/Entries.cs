namespace Farshot.Gallery;

/// <summary>Everything in the gallery. A new screen or model joins with one line.</summary>
internal static class Entries
{
    public static readonly Entry[] All =
    [
        new WorldEntry("duel-autumn", static () => DuelScene.Build("autumn_forest"), 0.25),
        new WorldEntry("duel-beach", static () => DuelScene.Build("beach_town")),
<<<<<<< HEAD
        new CanvasEntry("kit-buttons", ButtonSheet.Build),
=======
        new SpriteEntry(),
>>>>>>> ed49b12 (Effects: particles, trails, lines, decals, weather and mist)
    ];
}
