using Farshot.Game.Items.Inventory;
using Farshot.Game.Publisher;

namespace Farshot.Game.Modes;

/// <summary>Keeps the league points: all of them, and those that a match has brought and nobody has shown yet.</summary>
public interface ILeaguesExperienceHandler
{
    /// <summary>What the match has brought so far.</summary>
    int TemporaryExp { get; }

    void ClearTemporaryExp();
    void AddTemporaryExp(int value);
    void AddExp(long exp, TransactionPayload payload);

    /// <summary>Takes all points away: nobody has any before the leagues open.</summary>
    void ResetExp();
}

/// <summary>The points lie with the player's other currencies.</summary>
public sealed class LeaguesExperienceHandler(InventoryManager inventory) : ILeaguesExperienceHandler
{
    public int TemporaryExp => (int)inventory.LeaguesCachedPointsWallet.Balance;

    public void ClearTemporaryExp() => inventory.LeaguesCachedPointsWallet.Set(0);

    public void AddTemporaryExp(int value)
    {
        if (value > 0) inventory.LeaguesCachedPointsWallet.Add(value, TransactionPayload.Default);
    }

    public void AddExp(long exp, TransactionPayload payload)
    {
        if (exp > 0) inventory.LeaguesPointsWallet.Add(exp, payload);
    }

    public void ResetExp() => inventory.LeaguesPointsWallet.Set(0);
}
