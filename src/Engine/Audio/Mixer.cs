using System.Numerics;
using Farshot.Engine.Assets;
using Farshot.Engine.Cameras;
using Newtonsoft.Json;

namespace Farshot.Engine.Audio;

/// <summary>
/// The audio mixer: plays sounds by key, with variants, groups, panning and voice limits. It keeps the time of every voice
/// itself, so that the game runs the same without a sound card. Scaled time does not affect sound.
/// </summary>
public sealed class Mixer(FrameTime time, AssetCache assets, CameraList cameras)
{
    private const int MostVoices = 48;
    private const int MostAlike = 6; // voices of one key
    private const double Together = 0.05; // seconds within which several starts of a sound are heard as one
    private const float GainPerSecond = 16; // from silence to full in four frames, which is fast without a click

    private readonly Dictionary<string, AssetHandle<Sound>> loaded = []; // kept until the game ends, since most are small and needed without a delay
    private readonly Dictionary<string, List<int>> variants = []; // the rest of each key's present pass, or its last variant
    private readonly RandomSource random = new(1); // separate sequence: sounds must not change the results of duels
    private readonly List<Voice> playing = [];

    public AudioGroup Master { get; } = new(nameof(Master));

    /// <summary>Parent group of the music, for ducking it during videos and presentations.</summary>
    public AudioGroup Ducking => field ??= new(nameof(Ducking), Master);

    public AudioGroup Music => field ??= new(nameof(Music), Ducking);
    public AudioGroup Effects => field ??= new(nameof(Effects), Master);
    public AudioGroup Voices => field ??= new(nameof(Voices), Master);
    public AudioGroup Interface => field ??= new(nameof(Interface), Master);

    /// <summary>The audio back end; null without a sound card.</summary>
    public IAudioOutput? Output { get; set; }

    /// <summary>All voices, the oldest first, including stopped ones that still fade out.</summary>
    public IReadOnlyList<Voice> Playing => playing;

    /// <summary>The settings of a key, or null for an unknown one.</summary>
    public SoundEntry? Find(string key) => Table.GetValueOrDefault(key);

    /// <summary>Plays the sound of a key, at a position in the world if one is given. Unknown or damaged sounds are silent.</summary>
    public Voice Play(string key, Transform? place = null)
    {
        if (Find(key) is not { } entry)
        {
            Log.Warning($"There is no sound {key}");
            return Play(Sound.Silence, Master);
        }
        if (!variants.TryGetValue(key, out var pass))
        {
            LoadVariants(entry);
            variants.Add(key, pass = []);
        }
        var crowd = entry.Loop ? 0 : MakeRoom(key);
        var voice = Play(Load(entry.PathOf(PickVariant(entry, pass))), GroupOf(entry));
        voice.Volume = AudioGroup.ToGain(entry.Gain) * random.Range(1 - entry.VolumeSpread, 1) / (1 + crowd);
        voice.Pitch = random.Range(1 - entry.PitchSpread, 1 + entry.PitchSpread);
        voice.Name = key;
        voice.IsLooping = entry.Loop;
        voice.FadeIn = entry.FadeIn;
        voice.FadeOut = entry.FadeOut;
        voice.Place = place;
        return voice;
    }

    /// <summary>Plays a sound. Settings of the voice that are changed in the same frame apply from the start.</summary>
    public Voice Play(Sound sound, AudioGroup group)
    {
        if (playing.Count >= MostVoices) DropOldest();
        Voice voice = new(sound, group);
        playing.Add(voice);
        return voice;
    }

    private Dictionary<string, SoundEntry> Table => field ??= ReadTable();

    public void Update()
    {
        var delta = time.UnscaledDelta;
        for (var i = 0; i < playing.Count; i++) Update(playing[i], delta);
        if (playing.RemoveAll(static voice => !voice.IsPlaying && voice.Channel is null) > 0) ReleaseMusic();
    }

    /// <summary>Releases large sounds that have ended, such as the music of an arena.</summary>
    private void ReleaseMusic()
    {
        foreach (var (path, handle) in loaded)
        {
            if (!handle.Value.IsLarge || playing.Exists(voice => voice.Sound == handle.Value)) continue;
            handle.Dispose();
            loaded.Remove(path);
        }
    }

    private static Dictionary<string, SoundEntry> ReadTable()
    {
        var path = AssetFolder.PathOf("data/sounds.json");
        try
        {
            return JsonConvert.DeserializeObject<Dictionary<string, SoundEntry>>(File.ReadAllText(path)) ?? [];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Log.Error($"The game is silent: {path} cannot be read", error);
            return [];
        }
    }

    private void Update(Voice voice, float delta)
    {
        if (voice.Channel is null)
        {
            if (!voice.IsPlaying) return;
            voice.Fade = voice.FadeIn > 0 ? 0 : 1;
            voice.Gain = GainOf(voice);
            voice.Channel = Output?.Start(voice.Sound, voice.IsLooping, voice.Gain, PanOf(voice), voice.Pitch) ?? -1;
            return;
        }
        if (!voice.IsChannelPaused) voice.Position += delta * voice.Pitch;
        if (voice.Position >= voice.Sound.Length)
        {
            if (voice.IsLooping) voice.Position %= voice.Sound.Length;
            else
            {
                voice.Stop();
                voice.Fade = voice.Gain = 0; // the sound has reached its end
            }
        }
        voice.Fade = Math.Clamp(voice.Fade + voice.FadeStep * delta, 0, 1);
        var (wanted, step) = (GainOf(voice), GainPerSecond * delta);
        voice.Gain = voice.Gain < wanted ? Math.Min(wanted, voice.Gain + step) : Math.Max(wanted, voice.Gain - step);
        Send(voice);
    }

    private void Send(Voice voice)
    {
        var channel = voice.Channel!.Value;
        if (!voice.IsPlaying && voice.Gain <= 0)
        {
            Output?.Stop(channel);
            voice.Channel = null;
            return;
        }
        Output?.Set(channel, voice.Gain, PanOf(voice), voice.Pitch);
        var isPaused = voice.IsPaused && voice.Fade <= 0 && voice.Gain <= 0;
        if (isPaused == voice.IsChannelPaused) return;
        voice.IsChannelPaused = isPaused;
        Output?.Pause(channel, isPaused);
    }

    private float GainOf(Voice voice)
    {
        var gain = voice.Volume * voice.Fade * voice.Fade * voice.Group.Gain;
        return FromListener(voice) is { } way ? gain * voice.Reach / Math.Max(voice.Reach, way.Length()) : gain;
    }

    private float PanOf(Voice voice) => FromListener(voice) is { } way && way.Length() > 0.1f ? 0.7f * way.X / way.Length() : 0;

    /// <summary>Offset of a voice from the camera, in the camera's axes.</summary>
    private Vector3? FromListener(Voice voice) => voice.Place is { } place && cameras.Main is { } ear
        ? ear.Transform.ToLocalDirection(place.WorldPosition - ear.Transform.WorldPosition)
        : null;

    private AudioGroup GroupOf(SoundEntry entry) => entry.Group switch
    {
        nameof(Music) => Music,
        nameof(Voices) => Voices,
        nameof(Interface) => Interface,
        _ => Effects,
    };

    /// <summary>Loads all variants together, so that none has to be read from disk during a duel.</summary>
    private void LoadVariants(SoundEntry entry)
    {
        for (var variant = 0; variant < entry.Files.Length; variant++) Load(entry.PathOf(variant));
    }

    private Sound Load(string path)
    {
        if (!loaded.TryGetValue(path, out var handle)) loaded.Add(path, handle = assets.LoadNow<Sound>(path));
        return handle.Value;
    }

    private int PickVariant(SoundEntry entry, List<int> pass)
    {
        var last = entry.Files.Length - 1;
        if (!entry.IsRandom)
        {
            if (pass.Count == 0)
            {
                pass.AddRange(Enumerable.Range(0, entry.Files.Length));
                random.Shuffle(pass);
            }
            var next = pass[^1];
            pass.RemoveAt(pass.Count - 1);
            return next;
        }
        var variant = random.Range(0, last); // omits the end of the list, which replaces a repetition
        if (pass.Contains(variant)) variant = last;
        pass.Clear();
        pass.Add(variant);
        return variant;
    }

    /// <summary>
    /// Stops the oldest of too many equal sounds. Returns how many of them have just started, since simultaneous ones are played more
    /// quietly.
    /// </summary>
    private int MakeRoom(string key)
    {
        var alike = playing.FindAll(voice => voice.IsPlaying && voice.Name == key);
        if (alike.Count >= MostAlike) alike[0].Stop();
        return alike.Count(static voice => voice.Position < Together);
    }

    /// <summary>Stops the oldest voice that does not loop; loops are controlled by their callers.</summary>
    private void DropOldest() => playing.Find(static voice => voice.IsPlaying && !voice.IsLooping)?.Stop();
}
