namespace Farshot.Game.Modes;

/// <summary>Lets the player's own fighter try on a costume that he has not won yet.</summary>
public interface ICostumePreview
{
    /// <summary>Ends when the player goes back. False when the costume could not be seen.</summary>
    /// <param name="nameKey">What it is called.</param>
    /// <param name="items">Uniform, headwear, axe, bow and spear.</param>
    Task<bool> ShowCostume(string nameKey, IReadOnlyList<string> items);
}
