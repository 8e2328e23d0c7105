namespace Farshot.Engine.Graphics;

/// <summary>
/// Base of everything visible in the world. While enabled, it is registered with the <see cref="Stage"/>, which the window's renderer
/// draws.
/// </summary>
public abstract class Drawable : Component
{
    [Inject] private readonly Stage stage = null!;

    protected Stage Stage => stage;

    protected override void OnEnable() => stage.Add(this);
    protected override void OnDisable() => stage.Remove(this);
}
