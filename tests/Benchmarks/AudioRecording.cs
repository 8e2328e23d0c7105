using System.Globalization;
using Farshot.Engine.Audio;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>Records the audio output of some duels. art/sound/mix.py mixes and measures it.</summary>
internal static class AudioRecording
{
    private const int Duels = 3;

    public static void Write(string file)
    {
        using LadderGame game = new();
        using StreamWriter lines = new(file);
        game.Game.Host.Mixer.Output = new Notebook(lines, () => game.Game.Host.Time.Unscaled, game.Game.Host.Mixer);
        game.Play(async () =>
        {
            for (var duel = 0; duel < Duels; duel++)
            {
                await game.PlayMatch();
                await game.Continue();
                await game.LeaveLobby();
            }
        });
    }

    private sealed class Notebook(TextWriter lines, Func<double> clock, Mixer mixer) : IAudioOutput
    {
        private int channels;

        public int Start(Sound sound, bool isLooping, float gain, float pan, float pitch)
        {
            var group = mixer.Playing.First(voice => voice.Sound == sound && voice.Position == 0).Group.Name;
            Write("start", ++channels, gain, pan, pitch, sound.Name, isLooping ? "loop" : "once", group);
            return channels;
        }

        public void Set(int channel, float gain, float pan, float pitch) => Write("set", channel, gain, pan, pitch);
        public void Pause(int channel, bool isPaused) => Write(isPaused ? "pause" : "go", channel);
        public void Stop(int channel) => Write("stop", channel);

        private void Write(string what, int channel, params IReadOnlyList<object> values) =>
            lines.WriteLine(string.Join(' ',
                values.Prepend(channel).Prepend(clock()).Prepend(what).Select(static value => Convert.ToString(value, CultureInfo.InvariantCulture))));
    }
}
