namespace Farshot.Game.Combat.Characters;

/// <summary>Controls a fighter's aim and has a target.</summary>
public interface IAimer
{
    ICharacter? Target { get; }
}
