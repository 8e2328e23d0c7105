using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Canvas;
using Farshot.Engine.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>A button whose press is a state of an animator.</summary>
public sealed class AnimatedButton : Button, IPressable
{
    public required Animator Animator { get; set; }

    /// <summary>The number that the transitions ask for.</summary>
    public string StateKey { get; set; } = "State";
    public int NormalState { get; set; } = 1;
    public int PressedState { get; set; } = 2;

    public void Press(in Pointer pointer)
    {
        if (IsReacting) Animator.Live?.SetInt(StateKey, PressedState);
    }

    public void Release(in Pointer pointer, bool isClick) => Animator.Live?.SetInt(StateKey, NormalState);
}
