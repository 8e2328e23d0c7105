using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Combat.Hits;

/// <summary>Time nearly stands still for the moment in which a fighter is struck, so that the blow is felt.</summary>
public sealed class HeldBreath(EventsManager events, FrameTime time) : IInitialize
{
    private const float Scale = 0.08f;
    private const float Seconds = 0.05f; // of the player's own time

    public void Initialize() => events.Subscribe<DamageMadeEvent>(hit =>
    {
        if (hit.Receiver.Attributable?.ContainAttribute<DynamicsTag, BackgroundMatchAttribute>() is not true) Hold().Forget();
    });

    private async Task Hold()
    {
        using var slow = time.RequestScale(Scale);
        await Wait.Seconds(Seconds, Clock.Unscaled);
    }
}
