using Farshot.Engine;
using Farshot.Engine.Audio;

namespace Farshot.Game.Feedback.Audio;

/// <summary>Background music by location: one track for each. A track that is left pauses, and continues at the next visit.</summary>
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
    /// The track of the present arena, played from its beginning. Null between two matches; on the way into a match the former
    /// track continues.
    /// </summary>
    public string? BattlePiece
    {
        get => pieces.GetValueOrDefault(MenuMusicLocation.Battle);
        set
        {
            if (value == BattlePiece) return;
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
    /// Switches to the music of a location until the result is disposed; then the former track returns, unless the location has
    /// changed again. A second page of one location may open before the first has closed.
    /// </summary>
    public IDisposable SwitchTo(MenuMusicLocation location)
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

    /// <summary>Plays a jingle, "victory" for instance, instead of the music. The next location starts the music again.</summary>
    public void PlayJingle(string key)
    {
        foreach (var voice in voices.Values) voice.IsPaused = true;
        jingle?.Stop();
        jingle = mixer.Play(key);
    }

    private sealed record Stay(MenuMusicLocation Place, MenuMusicLocation Before);
}
