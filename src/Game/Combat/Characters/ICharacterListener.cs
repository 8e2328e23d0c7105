namespace Farshot.Game.Combat.Characters;

/// <summary>What a health bar needs of a fighter.</summary>
public interface ICharacterListener
{
    /// <summary>Raised with the new health, the difference and the most that there can be.</summary>
    event Action<float, float, float>? OnHealthChanged;

    (float Current, float Max) GetHealthData();
}
