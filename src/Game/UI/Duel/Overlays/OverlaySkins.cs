using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;

namespace Farshot.Game.UI.Duel.Overlays;

/// <summary>Drawn faces, one for everything that can sit on a head.</summary>
/// <param name="Mood">How they look; the end of their files' names.</param>
public sealed record OverlaySkins(string Mood)
{
    /// <summary>Somebody who was just struck on the head.</summary>
    public static readonly OverlaySkins Headshot = new("dizzy");

    /// <summary>Somebody who is pleased with his shot.</summary>
    public static readonly OverlaySkins Laugh = new("laughing");

    /// <summary>For a bare head, and for what nobody has drawn.</summary>
    public string DefaultImage => PathOf("bare");

    /// <summary>The drawing that goes with an item on the head.</summary>
    public string Resolve(AssetCache assets, string? headItemId) =>
        headItemId is { Length: > 0 } && PathOf(headItemId) is var own && assets.Exists<Picture>(own) ? own : DefaultImage;

    private string PathOf(string item) => $"pictures/faces/{string.Concat(item.Where(char.IsAsciiLetterOrDigit))}_{Mood}.webp";
}
