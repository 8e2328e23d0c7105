namespace Farshot.Game.Quests.Tutorials;

/// <summary>A tutorial sequence: an ordered list of steps. The steps' anchors define what is shown and what completes a step.</summary>
/// <param name="steps">Step ids, unique among all sequences.</param>
public sealed class TutorialSequence(string id, params IReadOnlyList<string> steps)
{
    public string Id => id;
    public IReadOnlyList<string> Steps => steps;

    /// <summary>Starts again with each start of the game, and is never saved as completed.</summary>
    public bool IsRepeatable { get; init; }

    /// <summary>Saved as completed with its first step, so that a later step that never ends cannot bring it back.</summary>
    public bool CompleteOnStart { get; init; }

    /// <summary>The step after another one; empty after the last.</summary>
    public string GetNextStep(string id) => Steps.Zip(Steps.Skip(1)).FirstOrDefault(pair => pair.First == id).Second ?? "";
}

/// <summary>All tutorial sequences of the game.</summary>
/// <param name="DatabaseKey">Save key of the completed sequences.</param>
/// <param name="FirstLoadSequence">Leads a new player to the main menu.</param>
/// <param name="DailyTaskSequence">Leads to the daily tasks.</param>
/// <param name="Others">In order of priority.</param>
public sealed record TutorialConfig(string DatabaseKey, TutorialSequence FirstLoadSequence, TutorialSequence DailyTaskSequence,
    params IReadOnlyList<TutorialSequence> Others)
{
    public IReadOnlyList<TutorialSequence> TutorialSequences { get; } = [FirstLoadSequence, DailyTaskSequence, .. Others];
}
