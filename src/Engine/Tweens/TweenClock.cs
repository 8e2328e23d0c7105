namespace Farshot.Engine.Tweens;

/// <summary>Which time moves a tween: the game's, the player's, or that of the physics steps.</summary>
public enum TweenClock { Scaled, Unscaled, Fixed }
