using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Combat.Hits;

/// <summary>Raises the event for critical hits on a fighter.</summary>
public sealed class CriticalDamageHandler : Component
{
    [Inject] private readonly EventsManager events = null!;

    private IReadOnlyList<DamageReceiver> receivers = [];

    protected override void OnEnable()
    {
        receivers = [.. CharacterComponents.GetInstance(this).DamageReceivers.Values];
        foreach (var receiver in receivers) receiver.OnDamageReceived += Announce;
    }

    protected override void OnDisable()
    {
        foreach (var receiver in receivers) receiver.OnDamageReceived -= Announce;
    }

    private void Announce(DamageData hit)
    {
        if (hit.ContainAttribute<EffectsTag, CriticalDamageAttribute>()) events.Fire(new CriticalDamageAppliedEvent());
    }
}
