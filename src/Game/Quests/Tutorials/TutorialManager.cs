using Farshot.Engine;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Modes;
using Newtonsoft.Json;

namespace Farshot.Game.Quests.Tutorials;

/// <summary>
/// Tracks the completed tutorial sequences and the current step of the others, and activates the steps' anchors in the scenes.
/// A step without an anchor is skipped, so that no player has to wait for it.
/// </summary>
public sealed class TutorialManager(TutorialConfig config, DatabaseManager database, IGameplayManager games, GameStateManager states, FrameTime time)
    : ITutorialManager, IPopupObstacle, IDatabaseClientString, IInitialize, ITick
{
    /// <summary>Seconds in the lobby after which a deserted sequence ends.</summary>
    private const double Patience = 1;

    private static readonly JsonSerializerSettings SaveFormat = new() { TypeNameHandling = TypeNameHandling.All };

    private readonly List<TutorialStepAnchor> anchors = [];
    private readonly OrderedDictionary<TutorialSequence, string> currentSteps = []; // of all sequences that are not complete
    private readonly List<TutorialSequence> active = []; // past their first step and not complete
    private double deserted; // since when the running sequence has no anchor
    private List<string> completed = [];

    /// <summary>Raised with the id of a completed sequence.</summary>
    public event Action<string>? OnSequenceComplete;

    public string FirstLoadSequenceId => config.FirstLoadSequence.Id;
    public bool IsFirstLoadSequenceComplete => IsSequenceComplete(FirstLoadSequenceId);

    /// <summary>A sequence is running; one that still waits for its first step is not.</summary>
    public bool IsAnySequenceActive => active.Count > 0;

    public bool IsEverySequenceComplete => currentSteps.Count == 0;

    /// <summary>Whether the sequence of a step has started.</summary>
    public bool IsUnderWay(string step)
    {
        foreach (var sequence in active)
            if (sequence.Steps.Contains(step)) return true;
        return false;
    }

    bool IPopupObstacle.IsInTheWay => IsAnySequenceActive;

    string IDatabaseClient.Id => nameof(TutorialManager);
    string IDatabaseClient.DatabaseKey => config.DatabaseKey;
    string IDatabaseClientString.GetData() => JsonConvert.SerializeObject(completed, SaveFormat);

    public void Initialize()
    {
        // the save may be missing: a player with wins has completed the first sequence
        completed = database.ReceiveRecord<List<string>>(config.DatabaseKey) ?? (games.GlobalGamesWon > 0 ? [FirstLoadSequenceId] : []);
        foreach (var sequence in config.TutorialSequences)
        {
            if (completed.Contains(sequence.Id) || !currentSteps.TryAdd(sequence, sequence.Steps[0])) continue;
            Activate(sequence.Steps[0]);
        }
    }

    public void Tick()
    {
        if (active.Count == 0 || !states.IsMainMenuReady || FindDeserted() is not { } sequence) deserted = time.Unscaled;
        else if (time.Unscaled - deserted >= Patience)
        {
            Log.Info($"The lesson {sequence.Id} ends: its step {currentSteps[sequence]} has no anchor in the scene");
            CompleteSequence(sequence.Id);
        }
    }

    public bool IsSequenceComplete(string sequenceId) => completed.Contains(sequenceId);

    /// <summary>Completes a step. Does nothing when it is not the current step of any sequence.</summary>
    public void CompleteTutorialStep(string id)
    {
        if (currentSteps.FirstOrDefault(entry => entry.Value == id).Key is not { } sequence) return;
        if (sequence.GetNextStep(id) is not { Length: > 0 } next)
        {
            End(sequence);
            return;
        }
        if (!active.Contains(sequence)) active.Add(sequence);
        currentSteps[sequence] = next;
        Deactivate(id);
        Activate(next);
        if (sequence is { CompleteOnStart: true, IsRepeatable: false } && id == sequence.Steps[0]) Remember(sequence.Id);
    }

    /// <summary>Completes a sequence at once.</summary>
    public void CompleteSequence(string sequenceId)
    {
        if (currentSteps.Keys.FirstOrDefault(sequence => sequence.Id == sequenceId) is { } sequence) End(sequence);
    }

    /// <summary>Completes all sequences, for testers.</summary>
    public void CompleteAll()
    {
        foreach (var sequence in currentSteps.Keys.ToArray()) End(sequence);
    }

    public void CompleteFirstLoadSequence() => CompleteSequence(FirstLoadSequenceId);

    public void RegisterTutorialAnchor(TutorialStepAnchor anchor)
    {
        if (anchors.Contains(anchor)) return;
        anchors.Add(anchor);
        if (currentSteps.ContainsValue(anchor.Id)) anchor.Activate();
    }

    public void UnregisterTutorialAnchor(TutorialStepAnchor anchor) => anchors.Remove(anchor);

    /// <summary>Resets all sequences; takes effect at the next start.</summary>
    public void ClearState()
    {
        completed = [];
        database.Provide(this);
    }

    /// <summary>Finds a running sequence whose current step has no anchor. Called every frame.</summary>
    private TutorialSequence? FindDeserted()
    {
        foreach (var sequence in active)
            if (!HasAnchor(currentSteps[sequence])) return sequence;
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
        currentSteps.Remove(sequence, out var step);
        Deactivate(step!);
        if (sequence.IsRepeatable) return;
        Remember(sequence.Id);
        OnSequenceComplete.Raise(sequence.Id, this);
    }

    private void Remember(string sequenceId)
    {
        if (completed.Contains(sequenceId)) return;
        completed.Add(sequenceId);
        database.Provide(this);
    }

    // Iterates over copies: an anchor may complete its step at once, and switching objects adds and removes others.

    private void Activate(string step)
    {
        foreach (var anchor in anchors.FindAll(anchor => anchor.Id == step)) anchor.Activate();
    }

    private void Deactivate(string step)
    {
        foreach (var anchor in anchors.FindAll(anchor => anchor.Id == step)) anchor.Deactivate();
    }
}
