namespace Farshot.Game.UI.Views;

/// <summary>A view that has something to play when its reward is presented.</summary>
public abstract class AnimatedDataView : BaseDataView
{
    public abstract Task Animate();
}
