using Farshot.Engine;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.Match.Steps.SetUp;

/// <summary>Plays a sound, which ends with the scene at the latest.</summary>
public sealed class PlayAudioBehaviour(string sound) : InstantBehaviour
{
    [Inject] private readonly SoundManager sounds = null!;

    public override void Release() => sounds.Stop(sound);

    protected override void Execute() => sounds.Play(sound);
}
