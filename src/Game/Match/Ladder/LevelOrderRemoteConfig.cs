/*
 * Supplies the rows of the ladder from served JSON or from the text built in here.
 * GetArenaProgressionOrBuiltIn takes one source as a whole, without mixing them, and filters its
 * rows afterwards.
 */
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;

namespace Farshot.Game.Match.Ladder;

/// <summary>Served settings of the ladder: its arenas in order, with their levels.</summary>
public sealed record LevelOrderRemoteConfig : JsonRemoteConfig
{
    public override string MinVersion => "0.56.0.0";

    /// <summary>
    /// As ArenaPlacementResolver reads it, Sequence gives the wins needed per loop and its last
    /// number repeats: 5 per arena in loop 0, 30 for all six, then 10 each, 60 per loop. A short
    /// LevelOrder wraps, so level 4 of HeavenTournament is he1 again.
    /// </summary>
    public override string BuiltInJsonText => """
        {
          "ArenaProgression": [
            { "ArenaId": "MiamiTournament", "Sequence": [5, 10, 10], "LevelOrder": ["mi1", "mi2", "mi3", "mi4", "mi5", "mi6", "mi7", "mi8", "mi9", "mi10", "mi11", "mi12"] },
            { "ArenaId": "VermontTournament", "Sequence": [5, 10, 10], "LevelOrder": ["ve1", "ve2", "ve3", "ve4", "ve5", "ve6", "ve7", "ve8"] },
            { "ArenaId": "ChicagoTournament", "Sequence": [5, 10, 10], "LevelOrder": ["ch1", "ch2", "ch3", "ch4", "ch5", "ch6", "ch7", "ch8", "ch9", "ch10", "ch11", "ch12"] },
            { "ArenaId": "MojaveTournament", "Sequence": [5, 10, 10], "LevelOrder": ["mo1", "mo2", "mo3", "mo4", "mo5", "mo6", "mo7", "mo8", "mo9", "mo10", "mo11", "mo12"] },
            { "ArenaId": "AlaskaTournament", "Sequence": [5, 10, 10], "LevelOrder": ["al1", "al2", "al3", "al4", "al5", "al6", "al7", "al8"] },
            { "ArenaId": "HeavenTournament", "Sequence": [5, 10, 10], "LevelOrder": ["he1", "he2", "he3", "he4"] }
          ]
        }
        """;

    public IReadOnlyList<ArenaLengthEntry?>? ArenaProgression { get; init; }

    /// <summary>The served ladder; the built-in one when none is served. Entries without an id are skipped, so the result may be empty.</summary>
    public IReadOnlyList<ArenaLengthEntry> GetArenaProgressionOrBuiltIn()
    {
        // An empty served list counts as none. The built-in text must keep the property's name, or
        // the rows would be null and the next line would throw.
        var rows = ArenaProgression is { Count: > 0 } served ? served : JsonConvert.DeserializeObject<LevelOrderRemoteConfig>(BuiltInJsonText)!.ArenaProgression!;
        return [.. rows.OfType<ArenaLengthEntry>().Where(static arena => arena.ArenaId.Length > 0)];
    }
}
