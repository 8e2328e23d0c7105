using Farshot.Engine.Audio;

namespace Farshot.Game.Feedback.Audio;

/// <summary>One piece of music for each place. A piece that is left pauses, and goes on from there when the player comes back.</summary>
public sealed class MenuMusicController(Mixer mixer)
{
    private readonly Dictionary<MenuMusicLocation, string> pieces = new()
    {
        [MenuMusicLocation.Default] = "menu",
        [MenuMusicLocation.Store] = "store",
        [MenuMusicLocation.WorldClash] = "world_clash",
        [MenuMusicLocation.Battle] = "battle_bright",
        [MenuMusicLocation.ActionTournament] = "tournament",
    };

    private readonly Dictionary<string, Voice> voices = [];

    /// <summary>The piece of the arena that is played in; it starts from its beginning.</summary>
    public string BattlePiece
    {
        get => pieces[MenuMusicLocation.Battle];
        set
        {
            if (voices.Remove(BattlePiece, out var old)) old.Stop();
            pieces[MenuMusicLocation.Battle] = value;
        }
    }

    public void PlayMusic(MenuMusicLocation location)
    {
        var piece = pieces[location];
        foreach (var (name, voice) in voices) voice.IsPaused = name != piece;
        if (!voices.TryGetValue(piece, out var wanted) || !wanted.IsPlaying) voices[piece] = mixer.Play(piece);
    }

    /// <summary>Silence, for a jingle or a held breath; the next place brings music back.</summary>
    public void Pause()
    {
        foreach (var voice in voices.Values) voice.IsPaused = true;
    }
}
