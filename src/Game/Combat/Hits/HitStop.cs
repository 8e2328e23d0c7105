using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Combat.Hits;

/// <summary>Hit stop: time nearly freezes for a moment when a fighter is struck, to emphasise the hit.</summary>
public sealed class HitStop(EventsManager events, FrameTime time) : IInitialize
{
    private const float Scale = 0.08f;
    private const float Seconds = 0.05f; // unscaled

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
