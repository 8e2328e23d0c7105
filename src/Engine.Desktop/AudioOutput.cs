using Farshot.Engine.Audio;
using Raylib_cs;
using Sound = Farshot.Engine.Audio.Sound;

namespace Farshot.Engine.Desktop;

/// <summary>
/// Audio device output. Short sounds are decoded once and cached; long and looping ones are streamed on a separate thread, so that
/// slow frames do not interrupt the music.
/// </summary>
public sealed class AudioOutput : IAudioOutput, IDisposable
{
    private const double LongestDecoded = 8; // seconds
    private const int BufferedFrames = 8192;
    private const int MillisecondsBetweenRefills = 15;
    private const int MostMillisecondsToClose = 2000;
    private const long MillisecondsKept = 120_000;
    private const long MostBytesKept = 12_000_000; // half a minute: decoded samples take ten times the memory of their file

    private readonly Dictionary<int, Channel> channels = [];
    private readonly Dictionary<Sound, Decoded> decoded = [];
    private readonly Lock gate = new(); // guards the data of the streaming thread: the streams and the list of channels
    private readonly ManualResetEvent isClosing = new(false);
    private readonly Thread refilling;
    private int lastChannel;
    private long decodedBytes;

    private AudioOutput()
    {
        Raylib.SetAudioStreamBufferSizeDefault(BufferedFrames);
        refilling = new(Refill) { IsBackground = true, Name = "Music" };
        refilling.Start();
    }

    /// <summary>Opens the audio device; null on a machine without one. Muted while the game is in the background.</summary>
    public static AudioOutput? Open(Lifecycle lifecycle)
    {
        NativeLog.Listen();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady()) return null;
        lifecycle.Paused += static () => Raylib.SetMasterVolume(0);
        lifecycle.Resumed += static () => Raylib.SetMasterVolume(1);
        return new();
    }

    public int Start(Sound sound, bool isLooping, float gain, float pan, float pitch)
    {
        Channel channel = sound.Data.Length == 0 ? new Silence()
            : isLooping || sound.Length > LongestDecoded ? new Stream(sound, isLooping)
            : new Shot(DecodedOf(sound));
        channel.Set(gain, pan, pitch);
        lock (gate)
        {
            channel.Play();
            channels.Add(++lastChannel, channel);
        }
        FreeUnused(); // not before, which could free the samples of this sound
        return lastChannel;
    }

    public void Set(int channel, float gain, float pan, float pitch) => Find(channel)?.Set(gain, pan, pitch);

    public void Pause(int channel, bool isPaused) => Find(channel)?.Pause(isPaused);

    public void Stop(int channel)
    {
        lock (gate)
        {
            if (channels.Remove(channel, out var stopped)) stopped.Dispose();
        }
    }

    public void Dispose()
    {
        isClosing.Set();
        refilling.Join();
        foreach (var channel in channels.Values) channel.Dispose();
        foreach (var sound in decoded.Values) sound.Dispose();
        Thread closing = new(Raylib.CloseAudioDevice) { IsBackground = true }; // never returns if the sound server has ended
        closing.Start();
        closing.Join(MostMillisecondsToClose);
        isClosing.Dispose();
    }

    private Channel? Find(int channel) => channels.GetValueOrDefault(channel); // only the game's thread changes the list

    private Decoded DecodedOf(Sound sound)
    {
        if (decoded.TryGetValue(sound, out var known)) return known;
        decoded.Add(sound, known = new(sound));
        decodedBytes += known.Bytes;
        return known;
    }

    /// <summary>Frees samples that were not heard for a while, and the least recently heard when there are too many.</summary>
    private void FreeUnused()
    {
        var latest = Environment.TickCount64 - MillisecondsKept;
        foreach (var (sound, samples) in decoded)
            if (!samples.IsPlaying && (sound.IsDisposed || samples.LastUse <= latest)) Free(sound);
        while (decodedBytes > MostBytesKept && decoded.Keys.Where(sound => !decoded[sound].IsPlaying).MinBy(sound => decoded[sound].LastUse) is { } oldest) Free(oldest);
    }

    private void Free(Sound sound)
    {
        if (!decoded.Remove(sound, out var samples)) return;
        decodedBytes -= samples.Bytes;
        samples.Dispose();
    }

    private void Refill()
    {
        while (!isClosing.WaitOne(MillisecondsBetweenRefills))
        {
            lock (gate)
            {
                foreach (var channel in channels.Values) channel.Refill();
            }
        }
    }

    private abstract class Channel : IDisposable
    {
        private float pitch = float.NaN; // a reused player still has its last pitch

        /// <summary>Raylib's centre is 3 dB too quiet, and its pan runs from 0 (right) to 1 (left).</summary>
        public void Set(float gain, float pan, float newPitch)
        {
            Apply(gain * 1.41421356f, 0.5f - pan / 2);
            if (newPitch == pitch) return;
            pitch = newPitch;
            ApplyPitch(pitch);
        }

        public abstract void Play();
        public abstract void Pause(bool isPaused);
        public virtual void Refill() { }
        public abstract void Dispose();
        protected abstract void Apply(float volume, float side);
        protected abstract void ApplyPitch(float pitch);
    }

    /// <summary>Null object for a sound that could not be loaded.</summary>
    private sealed class Silence : Channel
    {
        public override void Play() { }
        public override void Pause(bool isPaused) { }
        public override void Dispose() { }
        protected override void Apply(float volume, float side) { }
        protected override void ApplyPitch(float pitch) { }
    }

    private sealed class Shot(Decoded decoded) : Channel
    {
        private readonly Raylib_cs.Sound sound = decoded.Take();

        public override void Play() => Raylib.PlaySound(sound);

        public override void Pause(bool isPaused)
        {
            if (isPaused) Raylib.PauseSound(sound);
            else Raylib.ResumeSound(sound);
        }

        public override void Dispose()
        {
            Raylib.StopSound(sound);
            decoded.Return(sound);
        }

        protected override void Apply(float volume, float side)
        {
            Raylib.SetSoundVolume(sound, volume);
            Raylib.SetSoundPan(sound, side);
        }

        protected override void ApplyPitch(float pitch) => Raylib.SetSoundPitch(sound, pitch);
    }

    private sealed class Stream : Channel
    {
        private readonly Sound sound; // keeps the data alive while the decoder reads it
        private readonly Music music;

        public unsafe Stream(Sound sound, bool isLooping)
        {
            this.sound = sound;
            fixed (byte* data = sound.Data, type = ".ogg\0"u8) music = Raylib.LoadMusicStreamFromMemory((sbyte*)type, data, sound.Data.Length);
            music.Looping = isLooping;
        }

        public override void Play()
        {
            Raylib.PlayMusicStream(music);
            Refill();
        }

        public override void Refill() => Raylib.UpdateMusicStream(music);

        public override void Pause(bool isPaused)
        {
            if (isPaused) Raylib.PauseMusicStream(music);
            else Raylib.ResumeMusicStream(music);
        }

        public override void Dispose()
        {
            Raylib.StopMusicStream(music);
            Raylib.UnloadMusicStream(music);
            GC.KeepAlive(sound);
        }

        protected override void Apply(float volume, float side)
        {
            Raylib.SetMusicVolume(music, volume);
            Raylib.SetMusicPan(music, side);
        }

        protected override void ApplyPitch(float pitch) => Raylib.SetMusicPitch(music, pitch);
    }

    /// <summary>Decoded samples of a short sound, with a pool of its players.</summary>
    private sealed class Decoded : IDisposable
    {
        private const long BytesPerFrame = 2 * sizeof(float); // stereo, as the device plays them

        private readonly Raylib_cs.Sound original;
        private readonly Stack<Raylib_cs.Sound> idle = new();
        private int playing;

        public unsafe Decoded(Sound sound)
        {
            Wave wave;
            fixed (byte* data = sound.Data, type = ".ogg\0"u8) wave = Raylib.LoadWaveFromMemory((sbyte*)type, data, sound.Data.Length);
            original = Raylib.LoadSoundFromWave(wave);
            Raylib.UnloadWave(wave);
        }

        public long Bytes => original.FrameCount * BytesPerFrame;
        public bool IsPlaying => playing > 0;
        public long LastUse { get; private set; } = Environment.TickCount64;

        public Raylib_cs.Sound Take()
        {
            playing++;
            return idle.TryPop(out var used) ? used : Raylib.LoadSoundAlias(original);
        }

        public void Return(Raylib_cs.Sound sound)
        {
            playing--;
            idle.Push(sound);
            LastUse = Environment.TickCount64;
        }

        public void Dispose()
        {
            foreach (var sound in idle) Raylib.UnloadSoundAlias(sound);
            Raylib.UnloadSound(original);
        }
    }
}
