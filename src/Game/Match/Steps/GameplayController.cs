using Farshot.Engine;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Match.Flow;

namespace Farshot.Game.Match.Steps;

/// <summary>
/// Plays a match that is told as three lists of steps. First comes the start. Then the base list, one round after the other:
/// its last step says whether there is another one, and a step that answers false leads straight to it. The finish list comes
/// in any case, and no error in it keeps the rest from happening.
/// </summary>
public class GameplayController : RunningMatch
{
    [Inject] private readonly Scope services = null!;

    public List<IGameplayBehaviour> StartGameplayBehaviour { get; set; } = [];
    public List<IGameplayBehaviour> BaseGameplayBehaviour { get; set; } = [];
    public List<IGameplayBehaviour> FinalGameplayBehaviour { get; set; } = [];

    /// <summary>With which step of the base list the first round begins; all others begin with the first.</summary>
    public int StartBaseBehaviourIndex { get; set; }

    protected LevelStateManager StateManager { get; private set; } = null!;

    private IEnumerable<IGameplayBehaviour> All => [.. StartGameplayBehaviour, .. BaseGameplayBehaviour, .. FinalGameplayBehaviour];

    [Inject]
    private void Construct(LevelStateManager state)
    {
        StateManager = state;
        state.ClearState(); // a match that was left has counted too
        state.CreateState();
        foreach (var step in All) services.Inject(step);
    }

    protected override async Task Play()
    {
        foreach (var step in All) Guard(step, static step => step.Initialize());
        await ExecuteStartBehaviours();
        await ExecuteBaseBehaviours(WhilePlayed);
        await ExecuteFinishBehaviours(WhilePlayed);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        foreach (var step in All) Guard(step, static step => step.Release());
    }

    protected async Task ExecuteStartBehaviours()
    {
        foreach (var step in StartGameplayBehaviour)
            if (!await Run(step, WhilePlayed)) break;
    }

    protected virtual async Task ExecuteBaseBehaviours(CancellationToken cancel)
    {
        for (var i = Math.Max(0, StartBaseBehaviourIndex); i < BaseGameplayBehaviour.Count;)
        {
            var isLast = i == BaseGameplayBehaviour.Count - 1;
            var goesOn = await Run(BaseGameplayBehaviour[i], cancel);
            if (isLast && !goesOn) return;
            if (isLast) await Wait.NextFrame(cancel); // a round in which no step waits must not hold up the game
            i = isLast ? 0 : goesOn ? i + 1 : BaseGameplayBehaviour.Count - 1;
        }
    }

    protected virtual async Task ExecuteFinishBehaviours(CancellationToken cancel)
    {
        foreach (var step in FinalGameplayBehaviour)
        {
            try { await Run(step, cancel); }
            catch (Exception error) when (error is not OperationCanceledException) { Log.Error($"{step.GetType().Name} failed at the end of a match", error); }
        }
    }

    /// <summary>A step may end quietly when the match is left; the list may not go on then.</summary>
    private static async Task<bool> Run(IGameplayBehaviour step, CancellationToken cancel)
    {
        var goesOn = await step.Execute(cancel);
        cancel.ThrowIfCancellationRequested();
        return goesOn;
    }

    private static void Guard(IGameplayBehaviour step, Action<IGameplayBehaviour> call)
    {
        try { call(step); }
        catch (Exception error) { Log.Error($"{step.GetType().Name} failed", error); }
    }
}
