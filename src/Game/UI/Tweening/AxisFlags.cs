/*
 * Combines the enabled axes into one mask, so X and Z without Y give Axes.X | Axes.Z.
 */
using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>The axes that a clip changes.</summary>
public sealed class AxisFlags
{
    public bool X { get; init; } = true;
    public bool Y { get; init; } = true;
    public bool Z { get; init; } = true;

    internal Axes Axes => (X ? Axes.X : 0) | (Y ? Axes.Y : 0) | (Z ? Axes.Z : 0);
}
