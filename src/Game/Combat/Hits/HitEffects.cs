using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Audio;
using Farshot.Engine.Graphics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Hits;

/// <summary>Visual and sound effects of hits on a fighter: a flash and a burst for every hit, and additional ones for skills.</summary>
public sealed class HitEffects : Component
{
    private const float OutOfBody = 0.12f; // metres

    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly Mixer mixer = null!;

    private readonly Dictionary<Func<SceneObject>, ParticleSystem> effects = []; // created on demand, then reused
    private CharacterComponents fighter = null!;

    protected override void OnEnable()
    {
        fighter = CharacterComponents.GetInstance(this);
        events.Subscribe<DamageMadeEvent>(Show);
    }

    protected override void OnDisable() => events.Unsubscribe<DamageMadeEvent>(Show);

    private void Show(DamageMadeEvent blow)
    {
        if (blow.Receiver.Attributable != fighter.Character) return;
        var hit = blow.DamageData;
        var place = FindPlace(hit, blow.Receiver);
        fighter.Get<Fresnel>()?.Blick();
        if (place is not null) Play(HitTemplates.Blow, place);
        if (hit.ContainAttribute<EffectsTag, CriticalDamageAttribute>())
        {
            Play(HitTemplates.CriticalBurst, place);
            mixer.Play("critical", Transform);
        }
        if (hit.ContainAttribute<EffectsTag, ElectricityEffectAttribute>())
        {
            Play(HitTemplates.Sparks);
            mixer.Play("shock", Transform);
        }
        if (hit.ContainAttribute<EffectsTag, MaidEffectAttribute>()) Play(HitTemplates.Bubbles);
        if (hit.ContainAttribute<EffectsTag, StunAttribute>()) mixer.Play("stun_hit", Transform);
    }

    /// <summary>Position of the effect: the wound, moved a little out of the body so that the burst stays visible.</summary>
    private static Vector3? FindPlace(DamageData hit, DamageReceiver zone)
    {
        if (hit.GetAttribute<DynamicsTag, TransformAttribute>()?.Value?.WorldPosition is not { } point) return null;
        var outwards = point - zone.Transform.WorldPosition;
        return outwards.Length() > 0.01f ? point + Vector3.Normalize(outwards) * OutOfBody : point;
    }

    /// <summary>Restarts an effect at a world position, or else around the chest.</summary>
    private void Play(Func<SceneObject> template, Vector3? place = null)
    {
        if (!effects.TryGetValue(template, out var effect))
        {
            var made = template();
            (fighter.GetBodyPart(HumanBone.UpperChest) ?? Object).Children.Add(made);
            effects.Add(template, effect = made.Require<ParticleSystem>());
        }
        if (place is { } point) effect.Transform.WorldPosition = point;
        effect.Stop();
        effect.Play();
    }
}
