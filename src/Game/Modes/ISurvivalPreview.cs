using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Modes;

/// <summary>Introduction of both fighters before a survival round.</summary>
public interface ISurvivalPreview
{
    /// <summary>Shows the fighters and who shoots first; ends with the introduction.</summary>
    Task Show(Character player, Character enemy, CancellationToken cancel);
}
