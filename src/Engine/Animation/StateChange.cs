namespace Farshot.Engine.Animation;

/// <summary>Event data: an animator entered or left a state.</summary>
public readonly record struct StateChange(StatePhase Moment, string State);

/// <summary>The transition into a state begins and ends, and so does the one out of it. A state left early is never "entered".</summary>
public enum StatePhase { Entering, Entered, Leaving, Left }
