namespace Farshot.Game.Config.Playtests;

/// <summary>An A/B test. Each player belongs to one of its cohorts.</summary>
public sealed record ABTest(string Id, string Name, IReadOnlyList<Cohort>? Cohorts);

/// <summary>A cohort of an A/B test. Its settings are in the folder of its id; without one it gets what is served to all.</summary>
public sealed record Cohort(string Id, string Name);

/// <summary>A segment: players with something in common, and settings for them.</summary>
public sealed record Segment(string Id, string Name);
