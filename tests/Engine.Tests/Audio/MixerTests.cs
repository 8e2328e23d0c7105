using Farshot.Engine.Assets;
using Farshot.Engine.Audio;
using Farshot.Engine.Cameras;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Engine.Tests.Audio;

public class MixerTests
{
    /// <summary>Fake audio output that records its calls.</summary>
    private sealed class Recorder : IAudioOutput
    {
        private int channels;

        public List<float> Gains { get; } = [];
        public List<string> Events { get; } = [];
        public float Pan { get; private set; }

        public int Start(Sound sound, bool isLooping, float gain, float pan, float pitch)
        {
            Events.Add($"start {(isLooping ? "loop" : "once")}");
            Set(channels, gain, pan, pitch);
            return channels++;
        }

        public void Set(int channel, float gain, float pan, float pitch)
        {
            Gains.Add(gain);
            Pan = pan;
        }

        public void Pause(int channel, bool isPaused) => Events.Add(isPaused ? "pause" : "resume");
        public void Stop(int channel) => Events.Add("stop");
    }

    private readonly HeadlessGame game = new();
    private readonly Recorder output = new();

    public MixerTests() => Mixer.Output = output;

    private Mixer Mixer => game.Host.Mixer;

    private static Sound SoundOf(double seconds)
    {
        var path = Path.GetTempFileName();
        byte[] head = [.. "OggS\0\u0002"u8, .. new byte[22], .. "\u0001vorbis"u8, .. new byte[5], .. BitConverter.GetBytes(48000)];
        File.WriteAllBytes(path, [.. head, .. "OggS\0\u0004"u8, .. BitConverter.GetBytes((long)(48000 * seconds)), .. new byte[14]]);
        try { return Sound.Load(path); }
        finally { File.Delete(path); }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Sound_ends_after_its_duration_with_and_without_a_sound_card(bool hasCard) => game.Play(async () =>
    {
        if (!hasCard) Mixer.Output = null;
        using var stop = game.Loop.Time.RequestScale(0); // a pause menu has sound too
        var start = game.Loop.Time.Unscaled;
        var voice = Mixer.Play(SoundOf(0.5), Mixer.Effects);
        voice.Pitch = 2;
        await Wait.While(() => voice.IsPlaying);
        Assert.Equal(0.25, game.Loop.Time.Unscaled - start, 0.04);
        Assert.Empty(Mixer.Playing);
        Assert.Equal(hasCard ? ["start once", "stop"] : [], output.Events);
    });

    [Fact]
    public void Volume_changes_are_smoothed() => game.Play(async () =>
    {
        var voice = Mixer.Play(SoundOf(1), Mixer.Music);
        (voice.IsLooping, voice.FadeIn) = (true, 0.3f);
        await Wait.Seconds(1.5);
        Mixer.Music.Level = AudioGroup.Silence;
        await Wait.Seconds(0.2);
        Assert.Equal(0, output.Gains[^1]);
        Mixer.Music.Level = 0;
        await Wait.Seconds(0.2);
        voice.IsPaused = true;
        await Wait.Seconds(0.2);
        voice.IsPaused = false;
        await Wait.Seconds(0.4);
        Assert.Equal(1, output.Gains[^1]);
        voice.Stop();
        await Wait.Seconds(0.2);
        Assert.Equal(["start loop", "pause", "resume", "stop"], output.Events);
        Assert.Equal(0, output.Gains[0]);
        foreach (var (before, after) in output.Gains.Zip(output.Gains.Skip(1))) Assert.InRange(after - before, -0.35f, 0.35f);
    });

    [Fact]
    public void Distance_and_direction_set_volume_and_panning() => game.Play(async () =>
    {
        game.Host.Install();
        game.World.Open(new("Camera") { Components = { new Camera() } });
        SceneObject bird = new("Bird");
        bird.Transform.Position = new(-30, 0, 0);
        Mixer.Play(SoundOf(1), Mixer.Effects).Place = bird.Transform;
        await Wait.NextFrame();
        Assert.Equal(0.5f, output.Gains[^1], 0.01f);
        Assert.InRange(output.Pan, -1, -0.5f);
    });

    [Fact]
    public void Voice_limit_ends_the_oldest_sound_but_no_loop() => game.Play(async () =>
    {
        var loop = Mixer.Play(SoundOf(9), Mixer.Effects);
        loop.IsLooping = true;
        var oldest = Mixer.Play(SoundOf(9), Mixer.Effects);
        await Wait.NextFrame();
        for (var i = 0; i < 47; i++) Mixer.Play(SoundOf(9), Mixer.Effects);
        Assert.Equal((true, false), (loop.IsPlaying, oldest.IsPlaying));
        Assert.Equal(48, Mixer.Playing.Count(static voice => voice.IsPlaying));
    });

    [Theory]
    [InlineData("battle_bright", 0)]
    [InlineData("select", 1)]
    public void Only_short_sounds_stay_in_memory_after_playback(string key, int kept) => game.Play(async () =>
    {
        var voice = Mixer.Play(key);
        await Wait.NextFrame();
        voice.Stop();
        await Wait.Until(() => Mixer.Playing.Count == 0);
        Assert.Equal(kept, game.Host.Assets.References);
    });

    [Fact]
    public void Every_sound_key_can_be_played()
    {
        var table = JObject.Parse(File.ReadAllText(AssetFolder.PathOf("data/sounds.json")));
        Assert.NotEmpty(table);
        game.Loop.Enter(() =>
        {
            foreach (var (key, _) in table)
                for (var variant = 0; variant < Mixer.Find(key)!.Files.Length; variant++) Mixer.Play(key);
        });
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void All_variants_of_a_sound_are_played_before_one_repeats() => game.Loop.Enter(() =>
    {
        var count = Mixer.Find("bow_shot")!.Files.Length;
        for (var pass = 0; pass < 8; pass++) Assert.Equal(count, Enumerable.Range(0, count).Select(_ => Mixer.Play("bow_shot").Sound).Distinct().Count());
    });

    [Fact]
    public void Invalid_sound_file_is_logged_and_silent() => game.Play(async () =>
    {
        var silence = Mixer.Play("no such sound");
        await Wait.While(() => silence.IsPlaying);
        using var broken = await game.Host.Assets.Load<Sound>("data/palettes.json");
        Assert.True(broken.IsPlaceholder);
        Assert.Contains("palettes.json", game.Errors[^1]);
    });
}
