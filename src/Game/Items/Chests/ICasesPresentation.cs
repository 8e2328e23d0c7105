using Farshot.Engine;
using Farshot.Game.Items.Rewards;

namespace Farshot.Game.Items.Chests;

/// <summary>Shows how a chest opens. What was in it belongs to the player already.</summary>
public interface ICasesPresentation
{
    /// <summary>Ends when the player has seen everything.</summary>
    Task Show(OpenedCase opened);
}

/// <summary>A chest and what came out of it.</summary>
/// <param name="New">The items that the player did not have before.</param>
public sealed record OpenedCase(CaseConfig Case, IReadOnlyList<ItemReward> Rewards, IReadOnlySet<string> New);

/// <summary>What was in a chest is found in the inventory.</summary>
public sealed class NoCasesPresentation : ICasesPresentation
{
    public Task Show(OpenedCase opened) => Wait.NextFrame();
}
