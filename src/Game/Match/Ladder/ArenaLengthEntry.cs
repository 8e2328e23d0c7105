namespace Farshot.Game.Match.Ladder;

/// <summary>How long the player stays in an arena, and what is played there.</summary>
public sealed record ArenaLengthEntry
{
    public string ArenaId { get; init => field = value ?? ""; } = "";

    /// <summary>Matches to win: the first time, the second time and so on; the last number holds for all later times.</summary>
    public IReadOnlyList<int>? Sequence { get; init; }

    /// <summary>The levels in their order. After the last one comes the first again.</summary>
    public IReadOnlyList<string>? LevelOrder { get; init => field = value?.Select(static id => id ?? "").ToList(); }
}
