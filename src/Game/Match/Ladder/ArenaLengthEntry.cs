namespace Farshot.Game.Match.Ladder;

/// <summary>Served settings of an arena: its length and its levels.</summary>
public sealed record ArenaLengthEntry
{
    public string ArenaId { get; init => field = value ?? ""; } = "";

    /// <summary>Wins needed to finish the arena: the first time, the second time and so on. The last number applies to all later times.</summary>
    public IReadOnlyList<int>? Sequence { get; init; }

    /// <summary>The ids of the levels, in order. They repeat after the last one.</summary>
    public IReadOnlyList<string>? LevelOrder { get; init => field = value?.Select(static id => id ?? "").ToList(); }
}
