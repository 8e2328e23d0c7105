using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>Shows how a chest opens. What was in it belongs to the player already.</summary>
public interface ICasesPresentation
{
    /// <summary>Ends when the player has seen everything.</summary>
    Task Show(OpenedCase opened);
}

/// <summary>A chest and what came out of it.</summary>
/// <param name="HasNext">Another chest opens right after it. Ask at the end: chests may be added while this one is shown.</param>
/// <param name="CanDouble">A video may double its money and gems.</param>
public sealed record OpenedCase(CaseConfig Case, IReadOnlyList<ItemReward> Rewards, Func<bool> HasNext, bool CanDouble);
