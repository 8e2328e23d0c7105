using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Combat.Hits;

/// <summary>Raises the event for hits on a fighter's head.</summary>
public sealed class HeadshotHandler : Component
{
    [Inject] private readonly EventsManager events = null!;

    private DamageReceiver? head;
    private DamageReceiver? eyes;

    /// <summary>Adds a separate hit zone for the eyes; further calls are ignored.</summary>
    public void AddEyesReceiver(DamageReceiver receiver)
    {
        if (eyes is not null) return;
        eyes = receiver;
        eyes.OnDamageReceived += Announce;
    }

    protected override void OnStart()
    {
        if (CharacterComponents.GetInstance(this).DamageReceivers.TryGetValue(HumanBone.Head, out head)) head.OnDamageReceived += Announce;
    }

    protected override void OnDestroy()
    {
        head?.OnDamageReceived -= Announce;
        eyes?.OnDamageReceived -= Announce;
    }

    private void Announce(DamageData damage) => events.Fire(new HeadshotMadeEvent(damage.ContainAttribute<DynamicsTag, PlayerBelongAttribute>(), damage));
}
