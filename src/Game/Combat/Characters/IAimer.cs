namespace Farshot.Game.Combat.Characters;

/// <summary>Whoever moves a fighter's bow arm, and knows at whom.</summary>
public interface IAimer
{
    ICharacter? Target { get; }
}
