namespace Farshot.Game.Combat.Controls;

/// <summary>Has the screen over the duel, in which the player sees how he aims.</summary>
public interface IAimingScreen
{
    /// <summary>Null while none is shown.</summary>
    IGameplayView? View { get; }
}
