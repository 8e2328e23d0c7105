using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.UI.Tweening;

/// <summary>A notification of a <see cref="SequenceTweener"/>, to which its file and code can listen.</summary>
public sealed class TweenEvent
{
    private event Action? UsualEvent;

    public bool Enabled { get; set; } = true;

    /// <summary>What the file tells the tweener to do now: a pulse that never ends restarts when it is complete.</summary>
    [JsonProperty] public IReadOnlyList<TweenCommandType> Commands { get; private set; } = [];

    public void AddListener(Action callback) => UsualEvent += callback;
    public void RemoveListener(Action callback) => UsualEvent -= callback;

    /// <param name="hasPlayed">False when there was nothing to play: the commands of the file are left out, or a restart would never end.</param>
    internal void Invoke(SequenceTweener tweener, bool hasPlayed = true)
    {
        if (!Enabled) return;
        if (hasPlayed)
            foreach (var command in Commands) tweener.Apply(command);
        UsualEvent.Raise(tweener);
    }
}
