namespace Farshot.Game.Config.Playtests;

/// <summary>A question that players answer by how they play: each belongs to one of its cohorts.</summary>
public sealed record ABTest(string Id, string Name, IReadOnlyList<Cohort>? Cohorts);

/// <summary>Players with the same settings: those in the folder of its id, or what is served to all where there is none.</summary>
public sealed record Cohort(string Id, string Name);

/// <summary>Players who have something in common, and settings for it.</summary>
public sealed record Segment(string Id, string Name);
