using Farshot.Engine;

namespace Farshot.Game.Match.Steps;

/// <summary>Lets some time pass, in seconds: a fixed one, or any between two.</summary>
public sealed class DelayBehaviour(float shortest, float longest) : IGameplayBehaviour
{
    [Inject] private readonly RandomSource random = null!;

    public DelayBehaviour(float seconds) : this(seconds, seconds) { }

    public async Task<bool> Execute(CancellationToken cancel)
    {
        await Wait.Seconds(random.Range(shortest, longest), cancel: cancel);
        return true;
    }
}
