namespace Farshot.Engine.Tweens;

/// <summary>The clock of a tween: scaled game time, unscaled time or the time of the physics steps.</summary>
public enum TweenClock { Scaled, Unscaled, Fixed }
