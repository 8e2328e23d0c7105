using Farshot.Engine;

namespace Farshot.Game.UI.Kit;

/// <summary>Colours of a button: the gradient of its face, and the lip below it.</summary>
public sealed record Tone(Color Top, Color Bottom, Color Lip)
{
    /// <summary>The main action of a screen.</summary>
    public static readonly Tone Gold = Of("#ffd640", "#ffa61a", "#d06a00");
    /// <summary>All other actions.</summary>
    public static readonly Tone Blue = Of("#5cc4ff", "#2a8fef", "#1560ae");
    /// <summary>Confirmation, or a price.</summary>
    public static readonly Tone Green = Of("#94e34a", "#4cba22", "#2f8410");
    /// <summary>Closing, or removing something.</summary>
    public static readonly Tone Red = Of("#ff8074", "#e8404c", "#a8212f");
    public static readonly Tone Violet = Of("#b981ff", "#8347e0", "#5a27ac");
    /// <summary>Not available now.</summary>
    public static readonly Tone Grey = Of("#cfd6e4", "#a4aec4", "#7d87a0");
    /// <summary>Secondary elements.</summary>
    public static readonly Tone Dusk = Of("#8c7ed0", "#6a5ca8", "#40356f");

    private static Tone Of(string top, string bottom, string lip) => new(Color.Parse(top), Color.Parse(bottom), Color.Parse(lip));
}
