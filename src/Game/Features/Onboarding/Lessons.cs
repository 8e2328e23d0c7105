using Farshot.Game.Quests;
using Farshot.Game.Quests.Tutorials;

namespace Farshot.Game.Features.Onboarding;

/// <summary>
/// Catalogue of the menu's lessons, each shown once. A lesson starts at an anchor when its condition is met, and ends with the
/// first click on its target or anything else.
/// </summary>
public static class Lessons
{
    public const string FirstMatch = "FirstMatch";

    /// <summary>Steps of a new player's first match, in order.</summary>
    public static readonly IReadOnlyList<string> FirstMatchSteps = ["FirstMatch.Opponent", "FirstMatch.Aim", "FirstMatch.Hit", "FirstMatch.End"];

    public static readonly IReadOnlyList<Lesson> All =
    [
        new("DailyTasks", "Tab.DailyTasks", static () => new TasksUnlockedCondition())
        {
            Words = [("Tab.DailyTasks", "Lesson.Tasks"), ("DailyTasks.First", "Lesson.FirstTask")],
        },
        new("FirstChest", "Tab.Armory", static () => new ChestOpenedCondition())
        {
            Words = [("Tab.Armory", "Lesson.Chest")],
        },
        new("Armory", "Tab.Armory", static () => new UpgradeAffordableCondition()) { Words = [("Tab.Armory", "Lesson.Armory")] },
        new("FirstUpgrade", "Armory.Item", static () => new UpgradeAffordableCondition())
        {
            Words = [("Armory.Item", "Lesson.Item"), ("Armory.Upgrade", "Lesson.Upgrade")],
        },
        new("LevelRefund", "Armory.Outgrown", static () => new TrueCondition())
        {
            Words = [("Armory.Outgrown", "Lesson.Outgrown"), ("Armory.Refund", "Lesson.Refund")],
        },
        new("Store", "Tab.Store", static () => new StoreUnlockedCondition()) { Words = [("Tab.Store", "Lesson.Store")] },
        new("Ranked Tutorial", "Tab.Ranked", static () => new RankedButtonUnlockCondition())
        {
            Words = [("Tab.Ranked", "Lesson.Ranked"), ("Ranked.Ring", "Lesson.Cup"), ("Ranked.Enter", "Lesson.Ring")],
        },
        new("FirstDuel", "Lobby.Duel", static () => new NothingWonCondition())
        {
            Words = [("Lobby.Duel", "Lesson.Duel")],
        },
    ];

    public static TutorialConfig BuildConfig()
    {
        var sequences = All.Select(static lesson => new TutorialSequence(lesson.Id,
            [lesson.StartStep, .. lesson.Words.Select((_, number) => lesson.StepOf(number))])).ToList();
        return new("Tutorials", new(FirstMatch, FirstMatchSteps), sequences[0], [.. sequences.Skip(1)]);
    }

    /// <param name="Start">The anchor at which the condition is evaluated.</param>
    /// <param name="When">The start condition.</param>
    public sealed record Lesson(string Id, string Start, Func<Condition> When)
    {
        /// <summary>The steps in order: an anchor and the key of its text.</summary>
        public required IReadOnlyList<(string Place, string Text)> Words { get; init; }

        public string StartStep => $"{Id}.Start";
        public string StepOf(int number) => $"{Id}.{number}";
    }
}
