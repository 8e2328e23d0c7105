namespace Farshot.Engine.Audio;

/// <summary>Audio back end: plays the channels that the mixer controls.</summary>
public interface IAudioOutput
{
    /// <summary>Starts a sound on a new channel and returns the channel. Loops have no gap.</summary>
    /// <param name="pan">From -1, left, to 1, right.</param>
    int Start(Sound sound, bool isLooping, float gain, float pan, float pitch);

    void Set(int channel, float gain, float pan, float pitch);
    void Pause(int channel, bool isPaused);
    void Stop(int channel);
}
