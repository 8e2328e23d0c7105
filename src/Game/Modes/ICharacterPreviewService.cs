namespace Farshot.Game.Modes;

/// <summary>Preview of a costume on the player's fighter.</summary>
public interface ICharacterPreviewService
{
    /// <summary>Shows a costume; ends when the player closes the preview. False when it could not be shown.</summary>
    /// <param name="nameKey">Text key of the costume's name.</param>
    /// <param name="items">Uniform, headwear, axe, bow and spear.</param>
    Task<bool> ShowCostume(string nameKey, IReadOnlyList<string> items);
}
