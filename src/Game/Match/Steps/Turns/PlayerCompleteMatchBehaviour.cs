using Farshot.Engine;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Match.Steps.Turns;

/// <summary>Tells those who fight beside the player that he is through.</summary>
public sealed class PlayerCompleteMatchBehaviour : InstantBehaviour
{
    [Inject] private readonly EventsManager events = null!;

    protected override void Execute() => events.Fire(new PlayerCompleteMatchEvent());
}
