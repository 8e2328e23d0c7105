namespace Farshot.Engine.Animation;

/// <summary>
/// Blends the property tracks of one layer's states. Where a state has no track, the property returns to its authored value.
/// Only changes are written, so that other code may move the same properties while a state rests.
/// </summary>
internal sealed class ChannelMixer
{
    private readonly Slot[] slots;

    public ChannelMixer(SceneObject root, StateLayer layer)
    {
        List<Slot> found = [];
        foreach (var state in layer.States)
        {
            foreach (var track in state.Tracks)
            {
                var target = track.Path.Length == 0 ? root : root.Find(track.Path);
                if (target is null)
                {
                    Log.Error($"The state {state.Name} of {root.Path} moves {track.Path}, which does not exist.");
                    continue;
                }
                var slot = found.Find(known => known.Target == target && known.Channel == track.Channel);
                if (slot is null) found.Add(slot = new(target, track.Channel));
                slot.Tracks[state] = track;
            }
        }
        slots = [.. found];
    }

    /// <summary>Stores the present values as the start of a transition.</summary>
    public void Keep(float weight)
    {
        foreach (var slot in slots) slot.From = weight < 1 ? slot.Value : slot.Channel.Read(slot.Target);
    }

    public void Mix(State state, float time, float part, float weight)
    {
        foreach (var slot in slots)
        {
            var goal = slot.Tracks.TryGetValue(state, out var track) ? track.Curve[time] : slot.Authored;
            slot.Value = part >= 1 ? goal : slot.From + (goal - slot.From) * part;
            slot.Show(weight);
        }
    }

    public void Reset()
    {
        foreach (var slot in slots)
        {
            slot.Value = slot.From = slot.Authored;
            slot.Show(1);
        }
    }

    private sealed class Slot
    {
        private float written;

        public Slot(SceneObject target, Channel channel)
        {
            (Target, Channel) = (target, channel);
            Authored = Value = From = written = channel.Read(target);
        }

        public SceneObject Target { get; }
        public Channel Channel { get; }
        public Dictionary<State, Track> Tracks { get; } = [];
        public float Authored { get; }
        public float From { get; set; }
        public float Value { get; set; }

        public void Show(float weight)
        {
            var value = Authored + (Value - Authored) * weight;
            if (value == written || Target.IsDestroyed) return;
            written = value;
            Channel.Write(Target, value);
        }
    }
}
