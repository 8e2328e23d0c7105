using Farshot.Engine;
using Farshot.Engine.Audio;
using Farshot.Engine.Storage;
using Farshot.Game.Feedback.Audio;
using Xunit;

namespace Farshot.Game.Tests.Feedback;

public sealed class AudioTests : IDisposable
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
    public void Music_switched_off_stays_off_after_a_restart_and_through_a_moments_silence()
    {
        using (var game = Start())
        {
            var audio = game.Host.Services.Get<AudioManager>();
            audio.SetMusicVolume(AudioManager.Off);
            Assert.False(audio.IsMusicDisabled);
            game.Play(async () =>
            {
                audio.SetMusicVolumeSmooth(AudioManager.On, 1);
                await Wait.Seconds(0.5);
                Assert.InRange(game.Host.Mixer.Music.Level, -79, -1);
                audio.SetMusicVolume(AudioManager.Off, save: true);
                await Wait.Seconds(1); // the change under way has ended with the newer wish
            });
            Assert.Equal(AudioManager.Off, game.Host.Mixer.Music.Level);
        }
        using var next = Start();
        Assert.Equal(AudioManager.Off, next.Host.Mixer.Music.Level);
        Assert.Equal(AudioManager.On, next.Host.Mixer.Interface.Level);
    }

    [Fact]
    public void A_piece_of_music_goes_on_where_it_was_left()
    {
        using var game = Start();
        var music = game.Host.Services.Get<MenuMusicController>();
        music.PlayMusic(MenuMusicLocation.Default);
        game.Step(120);
        var menu = Voice("menu");
        music.PlayMusic(MenuMusicLocation.Store);
        game.Step(60);
        Assert.True(menu.IsPaused);
        Assert.False(Voice("store").IsPaused);
        var left = menu.Position;
        music.PlayMusic(MenuMusicLocation.Default);
        game.Step(60);
        Assert.Equal(left + 1, menu.Position, 0.05);

        Voice Voice(string name) => Assert.Single(game.Host.Mixer.Playing, voice => voice.Name == name);
    }

    [Fact]
    public void A_sound_asked_for_a_hundred_times_a_second_stays_a_clean_mix()
    {
        using var game = Start();
        var sounds = game.Host.Services.Get<SoundManager>();
        for (var i = 0; i < 100; i++) sounds.Play(SoundConstants.Shake);
        Assert.Equal(4, game.Host.Mixer.Playing.Count);
        sounds.Play(SoundConstants.Shake, force: true);
        Assert.Single(game.Host.Mixer.Playing, voice => voice.IsPlaying);
    }
}
