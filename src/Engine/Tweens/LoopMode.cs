namespace Farshot.Engine.Tweens;

/// <summary>How a tween repeats.</summary>
public enum LoopMode
{
    /// <summary>Each round starts from the beginning.</summary>
    Restart,

    /// <summary>Every second round runs backwards.</summary>
    BackAndForth,

    /// <summary>Each round starts at the end value of the last one.</summary>
    AddUp,
}
