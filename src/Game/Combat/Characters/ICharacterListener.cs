namespace Farshot.Game.Combat.Characters;

/// <summary>Health events of a fighter, for health bars.</summary>
public interface ICharacterListener
{
    /// <summary>Raised with the new health, the difference and the maximum.</summary>
    event Action<float, float, float>? OnHealthChanged;

    (float Current, float Max) GetHealthData();
}
