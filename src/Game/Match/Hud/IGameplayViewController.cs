namespace Farshot.Game.Match.Hud;

/// <summary>Has the screen over the duel.</summary>
public interface IGameplayViewController
{
    /// <summary>Null while none is shown.</summary>
    IGameplayView? View { get; }
}

/// <summary>Nothing lies over the duel.</summary>
public sealed class BareView : IGameplayViewController
{
    public IGameplayView? View => null;
}
