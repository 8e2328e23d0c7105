using Farshot.Engine.Canvas;

namespace Farshot.Game.Features.Armory;

/// <summary>What the next level or the next star of an item brings, and what it costs.</summary>
public sealed record GearGrowth
{
    public required IReadOnlyList<GearStat> Stats { get; init; }

    /// <summary>Money for a level; cards, and gems with them, for a star. Empty when nothing comes after this.</summary>
    public required IReadOnlyList<GearCost> Costs { get; init; }

    public bool IsLast => Costs.Count == 0;
    public bool CanPay => Costs.All(static cost => cost.IsThere);
}

/// <param name="IsThere">The player has as much.</param>
public sealed record GearCost(Picture Icon, int Amount, bool IsThere);

/// <param name="Name">The key of its name.</param>
/// <param name="Best">The most that an item of this kind can have: as long is the bar.</param>
/// <param name="Most">The most that this one can have.</param>
public sealed record GearStat(Picture Icon, string Name, int Value, int Gain, int Most, int Best);
