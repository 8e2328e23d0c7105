namespace Farshot.Engine.Graphics;

/// <summary>Something to be seen in the world. While it runs it stands on the stage, which the window's renderer draws.</summary>
public abstract class Drawable : Component
{
    [Inject] private readonly Stage stage = null!;

    protected Stage Stage => stage;

    protected override void OnEnable() => stage.Add(this);
    protected override void OnDisable() => stage.Remove(this);
}
