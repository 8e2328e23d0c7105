using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>Presentation of a chest's opening. The contents are already in the player's inventory.</summary>
public interface ICasesPresentation
{
    /// <summary>Completes when the player has seen everything.</summary>
    Task Show(OpenedCase opened);
}

/// <summary>An opened chest with its contents.</summary>
/// <param name="HasNext">Whether another chest opens right after it. Call it at the end: chests may be added while this one is shown.</param>
/// <param name="DoublingPlacement">Where the money and gems that a rewarded video doubles are reported; null if none may be doubled.</param>
public sealed record OpenedCase(CaseConfig Case, IReadOnlyList<ItemReward> Rewards, Func<bool> HasNext, string? DoublingPlacement);
