using Farshot.Engine;
using Farshot.Engine.Audio;

namespace Farshot.Game.Feedback.Audio;

/// <summary>One piece of music for each place. A piece that is left pauses, and goes on from there when the player comes back.</summary>
public sealed class MenuMusicController(Mixer mixer)
{
    private readonly Dictionary<MenuMusicLocation, string> pieces = new()
    {
        [MenuMusicLocation.Default] = "menu",
        [MenuMusicLocation.Store] = "store",
        [MenuMusicLocation.Armory] = "armory",
        [MenuMusicLocation.RingCup] = "ring_cup",
        [MenuMusicLocation.Headshot] = "headshot_tower",
        [MenuMusicLocation.Survival] = "survival",
        [MenuMusicLocation.WorldClash] = "world_clash",
        [MenuMusicLocation.ActionTournament] = "tournament",
    };

    private readonly Dictionary<string, Voice> voices = [];
    private readonly List<Stay> visits = [];
    private Voice? jingle;
    private MenuMusicLocation place;

    /// <summary>
    /// The piece of the arena that is played in; it starts from its beginning. Between two matches there is none, and who is on
    /// his way into one goes on hearing what he heard.
    /// </summary>
    public string? BattlePiece
    {
        get => pieces.GetValueOrDefault(MenuMusicLocation.Battle);
        set
        {
            if (BattlePiece is { } before && voices.Remove(before, out var old)) old.Stop();
            if (value is null) pieces.Remove(MenuMusicLocation.Battle);
            else pieces[MenuMusicLocation.Battle] = value;
        }
    }

    public void PlayMusic(MenuMusicLocation location)
    {
        if (!pieces.TryGetValue(location, out var piece)) return;
        place = location;
        jingle?.Stop();
        foreach (var (name, voice) in voices) voice.IsPaused = name != piece;
        if (!voices.TryGetValue(piece, out var wanted) || !wanted.IsPlaying) voices[piece] = mixer.Play(piece);
    }

    /// <summary>
    /// Somebody looks in at a place. When the result is disposed, he hears again what he heard before, unless he has gone on
    /// meanwhile. One page of a place may open before the last one has gone.
    /// </summary>
    public IDisposable Visit(MenuMusicLocation location)
    {
        var visit = visits.Find(other => other.Place == location && place == location) ?? new(location, place);
        visits.Add(visit);
        PlayMusic(location);
        return new Release(() =>
        {
            visits.Remove(visit);
            if (place == location && !visits.Contains(visit)) PlayMusic(visit.Before);
        });
    }

    /// <summary>Plays a short piece of its own, "victory" for instance. The next place brings music back.</summary>
    public void PlayJingle(string key)
    {
        foreach (var voice in voices.Values) voice.IsPaused = true;
        jingle?.Stop();
        jingle = mixer.Play(key);
    }

    private sealed record Stay(MenuMusicLocation Place, MenuMusicLocation Before);
}
