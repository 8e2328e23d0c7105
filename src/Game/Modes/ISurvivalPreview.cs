using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Modes;

/// <summary>Presents both fighters before a round of survival.</summary>
public interface ISurvivalPreview
{
    /// <summary>Ends when the player has seen who shoots first.</summary>
    Task Show(Character player, Character enemy, CancellationToken cancel);
}
