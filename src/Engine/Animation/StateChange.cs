namespace Farshot.Engine.Animation;

/// <summary>Event data: an animator entered or left a state.</summary>
public readonly record struct StateChange(StatePhase Moment, string State);

/// <summary>Start and end of the transition into a state, then of the one out of it. A state that is left during its transition is never "entered".</summary>
public enum StatePhase { Entering, Entered, Leaving, Left }
