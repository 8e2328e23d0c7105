namespace Farshot.Benchmarks.Simulation;

/// <summary>A kind of simulated player.</summary>
/// <param name="Luck">Random seed: another number gives another career of the same kind of player.</param>
internal sealed record PlayerType(Skill Skill, Spending Spending, int Luck = 0)
{
    public string Name => $"{Skill.Name}, {Spending.ToString().ToLowerInvariant()}";

    /// <summary>Watches every video and takes every gift.</summary>
    public bool IsEager => Spending is not Spending.Frugal;

    public int Seed => Luck * 1000;
}

/// <summary>What a simulated player does with gems.</summary>
internal enum Spending
{
    /// <summary>Buys chests whenever the gems suffice.</summary>
    Eager,

    /// <summary>Buys the offers that strengthen the equipment most for their price, and finds every bargain.</summary>
    Shopper,

    /// <summary>Watches no videos, takes no gifts, and saves gems for a session without any other reward.</summary>
    Frugal,
}
