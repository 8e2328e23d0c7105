using Farshot.Engine;
using Farshot.Engine.Animation;

namespace Farshot.Game.UI.Screens;

/// <summary>Gives a widget looks with numbers: a card that is hidden, appears, or stands there at once.</summary>
public sealed class UiStateMachine : Component
{
    /// <summary>The number that the transitions of the animator ask for.</summary>
    public const string Parameter = "Current State";

    public Animator? Animator { get; set; }

    [NotAuthored] public int State { get; private set; }

    public void SetState(int state)
    {
        State = state;
        Animator.Live?.SetInt(Parameter, state);
    }
}
