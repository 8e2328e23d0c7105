using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Modes;
using Newtonsoft.Json;

namespace Farshot.Game.Quests.Tutorials;

/// <summary>
/// Knows which lessons the player has passed and on which step each other one waits, and switches the anchors of the scenes on
/// and off as steps advance. Where a step has no anchor, nothing is told, and nobody has to wait for it.
/// </summary>
public sealed class TutorialManager(TutorialConfig config, DatabaseManager database, IGameplayManager games, GameStateManager states, FrameTime time)
    : ITutorialManager, IPopupObstacle, IDatabaseClientString, IInitialize, ITick
{
    /// <summary>Somebody who comes back to the lobby in the middle of a lesson has heard enough of it. In seconds.</summary>
    private const double Patience = 1;

    private readonly List<TutorialStepAnchor> anchors = [];
    private readonly OrderedDictionary<TutorialSequence, string> queue = [];
    private readonly List<TutorialSequence> active = []; // beyond their first step, and not over
    private double deserted; // since when nobody is there for a lesson that is under way
    private List<string> passed = [];

    /// <summary>Raised with the id of a lesson that has ended.</summary>
    public event Action<string>? OnSequenceComplete;

    public string FirstLoadSequenceId => config.FirstLoadSequence.Id;
    public bool IsFirstLoadSequenceComplete => IsSequenceComplete(FirstLoadSequenceId);

    /// <summary>Some lesson is under way; one that still waits for its first step is not.</summary>
    public bool IsAnySequenceActive => active.Count > 0;

    /// <summary>The lesson that a step belongs to has begun.</summary>
    public bool IsUnderWay(string step)
    {
        foreach (var sequence in active)
            if (sequence.Steps.Contains(step)) return true;
        return false;
    }

    bool IPopupObstacle.IsInTheWay => IsAnySequenceActive;

    string IDatabaseClient.Id => nameof(TutorialManager);
    string IDatabaseClient.DatabaseKey => config.DatabaseKey;
    string IDatabaseClientString.GetData() => JsonConvert.SerializeObject(passed);

    public void Initialize()
    {
        // a winner has been through it
        passed = database.ReceiveRecord<List<string>>(config.DatabaseKey) ?? (games.GlobalGamesWon > 0 ? [FirstLoadSequenceId] : []);
        foreach (var sequence in config.TutorialSequences)
        {
            if (passed.Contains(sequence.Id) || !queue.TryAdd(sequence, sequence.Steps[0])) continue;
            Activate(sequence.Steps[0]);
        }
    }

    public void Tick()
    {
        if (active.Count == 0 || !states.IsMainMenuReady || FindDeserted() is not { } sequence) deserted = time.Unscaled;
        else if (time.Unscaled - deserted >= Patience)
        {
            Log.Info($"The lesson {sequence.Id} ends: nobody is there for {queue[sequence]}");
            CompleteSequence(sequence.Id);
        }
    }

    public bool IsSequenceComplete(string sequenceId) => passed.Contains(sequenceId);

    /// <summary>A step is done. It does nothing when no lesson waits for it.</summary>
    public void CompleteTutorialStep(string id)
    {
        if (queue.FirstOrDefault(entry => entry.Value == id).Key is not { } sequence) return;
        if (sequence.GetNextStep(id) is not { Length: > 0 } next)
        {
            End(sequence);
            return;
        }
        if (!active.Contains(sequence)) active.Add(sequence);
        queue[sequence] = next;
        Deactivate(id);
        Activate(next);
    }

    /// <summary>Ends a lesson at once, whatever it waits for.</summary>
    public void CompleteSequence(string sequenceId)
    {
        if (queue.Keys.FirstOrDefault(sequence => sequence.Id == sequenceId) is { } sequence) End(sequence);
    }

    /// <summary>For testers who know the game.</summary>
    public void CompleteAll()
    {
        foreach (var sequence in queue.Keys.ToArray()) End(sequence);
    }

    public void CompleteFirstLoadSequence() => CompleteSequence(FirstLoadSequenceId);

    public void RegisterTutorialAnchor(TutorialStepAnchor anchor)
    {
        if (anchors.Contains(anchor)) return;
        anchors.Add(anchor);
        if (queue.ContainsValue(anchor.Id)) anchor.Activate();
    }

    public void UnregisterTutorialAnchor(TutorialStepAnchor anchor) => anchors.Remove(anchor);

    /// <summary>From the next start on, everything is told anew.</summary>
    public void ClearState()
    {
        passed = [];
        database.Provide(this);
    }

    /// <summary>A lesson under way whose next step has no place in the scenes. Asked in every frame.</summary>
    private TutorialSequence? FindDeserted()
    {
        foreach (var sequence in active)
            if (!HasAnchor(queue[sequence])) return sequence;
        return null;
    }

    private bool HasAnchor(string step)
    {
        foreach (var anchor in anchors)
            if (anchor.Id == step) return true;
        return false;
    }

    private void End(TutorialSequence sequence)
    {
        active.Remove(sequence);
        queue.Remove(sequence, out var step);
        Deactivate(step!);
        passed.Add(sequence.Id);
        database.Provide(this);
        OnSequenceComplete.Raise(sequence.Id, this);
    }

    // Of copies of the list: an anchor may complete its step at once, and switching something on or off brings and takes others.

    private void Activate(string step)
    {
        foreach (var anchor in anchors.FindAll(anchor => anchor.Id == step)) anchor.Activate();
    }

    private void Deactivate(string step)
    {
        foreach (var anchor in anchors.FindAll(anchor => anchor.Id == step)) anchor.Deactivate();
    }
}
