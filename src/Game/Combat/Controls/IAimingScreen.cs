namespace Farshot.Game.Combat.Controls;

/// <summary>Provides the duel's HUD with the aiming display.</summary>
public interface IAimingScreen
{
    /// <summary>Null while none is shown.</summary>
    IGameplayView? View { get; }
}
