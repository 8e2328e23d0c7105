using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>Number of a clip's loops. An infinite clip plays once, since the following ones could never start otherwise.</summary>
public sealed class LoopField
{
    public bool Enabled { get; init; }
    public bool Infinite { get; init; } = true;

    /// <summary>Number of plays, including the first.</summary>
    public int Count { get; init; } = 1;
    public LoopType Type { get; init; }

    internal int Rounds => Infinite ? Tween.Endless : Math.Max(1, Count);

    internal LoopMode Mode => Type switch
    {
        LoopType.Restart => LoopMode.Restart,
        LoopType.YoYo => LoopMode.BackAndForth,
        LoopType.Incremental => LoopMode.AddUp,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "There is no such loop."),
    };
}

/// <summary>Each loop restarts, every second one runs backwards, or each continues from the end value of the last one.</summary>
public enum LoopType { Restart = 0, YoYo = 1, Incremental = 2 }
