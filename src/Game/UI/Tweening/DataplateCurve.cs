using Farshot.Engine;

namespace Farshot.Game.UI.Tweening;

/// <summary>An easing curve that several motion files share: a file of assets/data/motion/curves.</summary>
public sealed class DataplateCurve
{
    public Curve Curve { get; set; } = new();
}
