namespace Farshot.Game.Quests.Tutorials;

/// <summary>A lesson: steps that follow each other. What a step shows, and what ends it, is the matter of its anchors.</summary>
/// <param name="steps">Their ids; no other sequence has them.</param>
public sealed class TutorialSequence(string id, params IReadOnlyList<string> steps)
{
    public string Id => id;
    public IReadOnlyList<string> Steps => steps;

    /// <summary>The step after another one; empty when there is none.</summary>
    public string GetNextStep(string id) => Steps.Zip(Steps.Skip(1)).FirstOrDefault(pair => pair.First == id).Second ?? "";
}

/// <summary>All lessons of the game.</summary>
/// <param name="DatabaseKey">Under which it is saved what was passed.</param>
/// <param name="FirstLoadSequence">Leads a new player to the main menu.</param>
/// <param name="DailyTaskSequence">Leads to the tasks of the day.</param>
/// <param name="Others">In the order in which they are looked at.</param>
public sealed record TutorialConfig(string DatabaseKey, TutorialSequence FirstLoadSequence, TutorialSequence DailyTaskSequence,
    params IReadOnlyList<TutorialSequence> Others)
{
    public IReadOnlyList<TutorialSequence> TutorialSequences { get; } = [FirstLoadSequence, DailyTaskSequence, .. Others];
}
