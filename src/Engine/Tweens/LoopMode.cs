namespace Farshot.Engine.Tweens;

/// <summary>How a tween goes on after its first round.</summary>
public enum LoopMode
{
    /// <summary>Each round starts from the beginning.</summary>
    Restart,

    /// <summary>Every second round runs backwards.</summary>
    BackAndForth,

    /// <summary>Each round goes on from where the last one ended.</summary>
    AddUp,
}
