namespace Farshot.Game.Match.Steps;

/// <summary>A step that is done at once, and after which the match always goes on.</summary>
public abstract class InstantBehaviour : IGameplayBehaviour
{
    public Task<bool> Execute(CancellationToken cancel)
    {
        Execute();
        return Task.FromResult(true);
    }

    public virtual void Release() { }

    protected abstract void Execute();
}
