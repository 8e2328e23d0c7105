using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>Shows how a chest opens. What was in it belongs to the player already.</summary>
public interface ICasesPresentation
{
    /// <summary>Ends when the player has seen everything.</summary>
    Task Show(OpenedCase opened);
}

/// <summary>A chest and what came out of it.</summary>
/// <param name="IsLast">No other chest opens right after it.</param>
public sealed record OpenedCase(CaseConfig Case, IReadOnlyList<ItemReward> Rewards, bool IsLast);
