using Farshot.Engine.Models;

namespace Farshot.Engine.Animation;

/// <summary>Playback position within a state.</summary>
internal struct Playback(State state)
{
    private float reported = -1; // position up to which the events of this round were reported

    public readonly State State => state;
    public readonly float Seconds { get; } = state.Seconds;
    public float Time { get; private set; }
    public int Rounds { get; private set; }

    /// <summary>Counted in rounds: 1 is the end of the first.</summary>
    public readonly float Progress => Seconds > 0 ? Rounds + Time / Seconds : 1;

    /// <summary>Starts at a later position. Earlier events are skipped.</summary>
    public void StartAt(float time) => reported = Time = time;

    /// <summary>Advances the position and reports all events in between.</summary>
    public void Advance(float seconds, LayerPlayer layer, float weight)
    {
        Time += seconds;
        while (Time >= Seconds && Seconds > 0 && state.Loops)
        {
            Report(Seconds, layer, weight);
            Time -= Seconds;
            reported = -1;
            Rounds++;
        }
        Time = MathF.Min(Time, Seconds);
        Report(Time, layer, weight);
    }

    private void Report(float until, LayerPlayer layer, float weight)
    {
        if (state.Clip is { } clip) Report(clip.Events, until, layer, weight);
        Report(state.Events, until, layer, weight);
        reported = until;
    }

    private readonly void Report(IReadOnlyList<ClipEvent> events, float until, LayerPlayer layer, float weight)
    {
        for (var i = 0; i < events.Count; i++)
            if (events[i].Time > reported && events[i].Time <= until) layer.Report(events[i], weight);
    }
}
