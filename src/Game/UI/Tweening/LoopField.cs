using Farshot.Engine.Tweens;

namespace Farshot.Game.UI.Tweening;

/// <summary>How often a clip plays. An infinite one plays once: what follows it in the animation must have its turn.</summary>
public sealed class LoopField
{
    public bool Enabled { get; set; }
    public bool Infinite { get; set; } = true;

    /// <summary>Counts plays, not repetitions.</summary>
    public int Count { get; set; } = 1;
    public LoopType Type { get; set; }

    internal int Rounds => Infinite ? Tween.Endless : Math.Max(1, Count);

    internal LoopMode Mode => Type switch
    {
        LoopType.Restart => LoopMode.Restart,
        LoopType.YoYo => LoopMode.BackAndForth,
        LoopType.Incremental => LoopMode.AddUp,
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, "There is no such loop."),
    };
}

/// <summary>Each round starts anew, every second one runs backwards, or each goes on from where the last one ended.</summary>
public enum LoopType { Restart = 0, YoYo = 1, Incremental = 2 }
