namespace Farshot.Engine.Animation;

/// <summary>Animates one property of an object while a state is active.</summary>
/// <param name="Path">The names from the animator's object down to the animated one; empty for the animator's own.</param>
public sealed record Track(string Path, Channel Channel, Curve Curve)
{
    public float Seconds => Curve.Keys.Count > 0 ? Curve.Keys[^1].Time : 0;
}
