using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>Easing curve shared by several motion files: a file of assets/data/motion/curves.</summary>
public sealed class DataplateCurve
{
    public Curve Curve { get; init; } = new();
}
