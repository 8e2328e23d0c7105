using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.UI.Tweening;

/// <summary>Event of a <see cref="SequenceTweener"/>, with commands from the motion file and listeners in code.</summary>
public sealed class TweenEvent
{
    private event Action? UsualEvent;

    public bool Enabled { get; set; } = true;

    /// <summary>Commands from the motion file for the tweener: an endless pulse restarts on completion.</summary>
    [JsonProperty] public IReadOnlyList<TweenCommandType> Commands { get; private set; } = [];

    public void AddListener(Action callback) => UsualEvent += callback;
    public void RemoveListener(Action callback) => UsualEvent -= callback;

    /// <param name="hasPlayed">False when there was nothing to play: the file's commands are skipped then, since a restart would never end.</param>
    internal void Invoke(SequenceTweener tweener, bool hasPlayed = true)
    {
        if (!Enabled) return;
        if (hasPlayed)
            foreach (var command in Commands) tweener.Apply(command);
        UsualEvent.Raise(tweener);
    }
}
