namespace Farshot.Engine.Animation;

/// <summary>Moves one number of an object while a state lasts.</summary>
/// <param name="Path">The names from the animator's object down to the one that moves; empty for the animator's own.</param>
public sealed record Track(string Path, Channel Channel, Curve Curve)
{
    public float Seconds => Curve.Keys.Count > 0 ? Curve.Keys[^1].Time : 0;
}
