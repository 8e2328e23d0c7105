using Farshot.Engine.Canvas;

namespace Farshot.Game.Features.Armory;

/// <summary>Gains and costs of an item's next level or star.</summary>
public sealed record GearGrowth
{
    public required IReadOnlyList<GearStat> Stats { get; init; }

    /// <summary>Money for a level; cards, and possibly gems, for a star. Empty at the maximum.</summary>
    public required IReadOnlyList<GearCost> Costs { get; init; }

    public bool IsLast => Costs.Count == 0;
    public bool CanPay => Costs.All(static cost => cost.IsThere);
}

/// <param name="IsThere">The player has enough of it.</param>
public sealed record GearCost(Picture Icon, int Amount, bool IsThere);

/// <param name="Name">The text key of the stat.</param>
/// <param name="Best">The highest value of any item of this kind; the length of the bar.</param>
/// <param name="Most">The highest value of this item.</param>
public sealed record GearStat(Picture Icon, string Name, int Value, int Gain, int Most, int Best);
