namespace Farshot.Engine.Audio;

/// <summary>A sound card. It only makes audible what the mixer decides; the game never asks it anything.</summary>
public interface IAudioOutput
{
    /// <summary>Starts a sound on a channel of its own and returns the channel; a loop goes on without a gap.</summary>
    /// <param name="pan">From -1, left, to 1, right.</param>
    int Start(Sound sound, bool isLooping, float gain, float pan, float pitch);

    void Set(int channel, float gain, float pan, float pitch);
    void Pause(int channel, bool isPaused);
    void Stop(int channel);
}
