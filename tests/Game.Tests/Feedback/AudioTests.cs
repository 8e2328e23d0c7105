using System.Text.RegularExpressions;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Audio;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Arenas;
using Farshot.Game.Core.Registry;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Tests.Match;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Feedback;

public sealed partial class AudioTests : IDisposable
{
    private readonly DataFolder folder = new(Directory.CreateTempSubdirectory("audio-").FullName);

    public void Dispose() => Directory.Delete(folder.Path, recursive: true);

    private HeadlessGame Start()
    {
        HeadlessGame game = new(data: folder);
        game.Host.Install(GameScope.Install);
        return game;
    }

    [Fact]
    public void Disabled_music_stays_off_after_a_restart_and_a_pause()
    {
        using (var game = Start())
        {
            var audio = game.Get<AudioManager>();
            audio.SetMusicVolume(AudioManager.Off);
            Assert.False(audio.IsMusicDisabled);
            audio.SetMusicVolume(AudioManager.On);
            audio.SetMusicVolume(AudioManager.Off, save: true);
            Assert.Equal(AudioManager.Off, game.Host.Mixer.Music.Level);
        }
        using var next = Start();
        Assert.Equal(AudioManager.Off, next.Host.Mixer.Music.Level);
        Assert.Equal(AudioManager.On, next.Host.Mixer.Interface.Level);
    }

    [Fact]
    public void Music_track_resumes_at_its_last_position()
    {
        using var game = Start();
        var music = game.Get<MenuMusicController>();
        music.PlayMusic(MenuMusicLocation.Default);
        game.Step(120);
        var menu = Voice("menu");
        music.PlayMusic(MenuMusicLocation.Store);
        game.Step(90); // after the fade-out
        Assert.True(menu.IsPaused);
        Assert.False(Voice("store").IsPaused);
        var left = menu.Position;
        music.PlayMusic(MenuMusicLocation.Default);
        game.Step(60);
        Assert.Equal(left + 1, menu.Position, 0.05);

        var visit = music.SwitchTo(MenuMusicLocation.Survival);
        game.Step(90);
        Assert.True(menu.IsPaused);
        visit.Dispose();
        Assert.False(menu.IsPaused);
        visit = music.SwitchTo(MenuMusicLocation.Survival);
        var next = music.SwitchTo(MenuMusicLocation.Survival); // the next page is opened before the first is closed
        visit.Dispose();
        Assert.True(menu.IsPaused);
        next.Dispose();
        Assert.False(menu.IsPaused);
        visit = music.SwitchTo(MenuMusicLocation.Headshot);
        music.PlayMusic(MenuMusicLocation.Store);
        visit.Dispose(); // the player has left this page already
        Assert.False(Voice("store").IsPaused);

        Voice Voice(string name) => Assert.Single(game.Host.Mixer.Playing, voice => voice.Name == name);
    }

    [Fact]
    public void Ducking_lowers_only_the_music_and_keeps_changed_settings()
    {
        using var game = Start();
        game.Play(async () =>
        {
            var (audio, mixer) = (game.Get<AudioManager>(), game.Host.Mixer);
            var chest = audio.Duck(-10);
            await Wait.Seconds(0.5);
            Assert.InRange(mixer.Music.Level + mixer.Ducking.Level, -9.9f, -0.1f);
            var video = audio.Duck(AudioManager.Off, isSudden: true);
            Assert.Equal((0, 1), (mixer.Music.Gain, mixer.Effects.Gain));
            video.Dispose();
            Assert.Equal(AudioGroup.ToGain(-10), mixer.Music.Gain, 0.01f);
            audio.SetMusicVolume(AudioManager.Off, save: true);
            chest.Dispose();
            Assert.Equal((0, 0), (mixer.Music.Gain, mixer.Ducking.Level));
        });
    }

    [Fact]
    public void Match_plays_arena_music_and_ambience_and_the_lobby_its_own()
    {
        using LadderGame game = new();
        game.Play(async () =>
        {
            await Wait.Until(() => game.Enemy?.EnemyController?.Target is not null && Music().Any());
            await Wait.Seconds(2);
            var arena = game.Get<DataManager>().GetData<Arena>(Arena.Id)!;
            Assert.Equal([arena.Music], Music());
            Assert.Equal([arena.Air], Air());
            await game.PlayMatch(hitChance: 0);
            await Wait.Seconds(1.2);
            Assert.Equal(["victory"], Music());
            game.Get<RemoteConfigsManager>().Change<GameRemoteConfig>(static config => config with { SkipLobbyUntilLevel = 0 });
            await game.Continue();
            await Wait.Until(() => game.Get<GameStateManager>().CurrentState is GameState.MainMenu);
            await Wait.Seconds(2);
            Assert.Equal(["menu"], Music());
            Assert.Empty(Air());
        });

        IEnumerable<string> Music() =>
            game.Game.Host.Mixer.Playing.Where(voice => voice.Group == game.Game.Host.Mixer.Music && !voice.IsPaused).Select(static voice => voice.Name);
        IEnumerable<string> Air() =>
            game.Game.Host.Mixer.Playing.Select(static voice => voice.Name).Where(static name => name.StartsWith("air_", StringComparison.Ordinal));
    }

    [Fact]
    public void Repeated_sound_starts_again_and_an_unforced_one_also_gets_a_copy_of_three_seconds()
    {
        using var game = Start();
        var sounds = game.Get<SoundManager>();
        for (var i = 0; i < 2; i++) sounds.Play("menu", force: true);
        Assert.Single(Playing());
        sounds.Play("menu");
        game.Step(30);
        Assert.All(Playing(), static voice => Assert.Equal(0.5, voice.Position, 0.05));
        Assert.Equal(2, Playing().Count());
        game.Step(160);
        Assert.Single(Playing());

        IEnumerable<Voice> Playing() => game.Host.Mixer.Playing.Where(static voice => voice is { Name: "menu", IsPlaying: true });
    }

    [Fact]
    public void Every_sound_in_code_or_arenas_exists()
    {
        using var game = Start();
        var assets = AssetFolder.PathOf(".");
        var inCode =
            from file in Directory.GetFiles(Path.Combine(assets, "..", "src", "Game"), "*.cs", SearchOption.AllDirectories)
            from use in KeyInCode().Matches(File.ReadAllText(file))
            select use.Groups["key"].Value;
        var constants = typeof(SoundConstants).GetNestedTypes().SelectMany(static group => group.GetFields()).Select(static field => (string)field.GetValue(null)!);
        var arenas = Directory.GetFiles(Path.Combine(assets, "arenas"), "arena.json", SearchOption.AllDirectories)
            .Select(static file => JObject.Parse(File.ReadAllText(file))).ToList();
        var surfaces = arenas.SelectMany(static arena => arena.SelectTokens("$..surface")).Select(static surface => $"{surface}").Distinct().ToList();
        var ofWeapons =
            from weapon in new[] { "bow", "axe", "spear" }
            from sound in surfaces.Append("water").Append("body").Select(static surface => $"hit_{surface}").Concat(["draw", "creak", "shot", "flight"])
            select $"{weapon}_{sound}";
        HashSet<string> keys = [.. inCode, .. constants, .. arenas.Select(static arena => $"{arena["music"]}"), .. ofWeapons,
            .. ArenaLoader.Names.Select(static name => $"air_{name}"), .. surfaces.Select(static surface => $"step_{surface}")];
        Assert.Superset(new HashSet<string> { "hurt", "victory", "battle_night", "step_sand" }, keys);
        Assert.DoesNotContain(keys, key => game.Host.Mixer.Find(key) is null);
    }

    /// <summary>Matches sound names in code.</summary>
    [GeneratedRegex("""((\b([Mm]ixer|[Ss]ounds|[Mm]usic)\.(Play|PlayJingle|Stop)|\bSay)\(|Sound = )"(?<key>[^"]+)""")]
    private static partial Regex KeyInCode();
}
