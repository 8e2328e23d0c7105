using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Skills;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Items;

namespace Farshot.Game.Match.Feats.Sensors;

/// <summary>Damage sensor of a fighter: reports the place and damage of a hit to the feats, once for each shot.</summary>
public sealed class DamageSensorController : Component
{
    private const double SampleSeconds = 1; // a shot that hits twice counts once

    [Inject] private readonly ActionFeatsController feats = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly FrameTime time = null!;

    private CharacterComponents fighter = null!;
    private Vector3 initialPosition;
    private double sampledUntil;

    public bool IsPlayer { get; set; }

    /// <summary>The visible and haptic effects of a hit; only the opponent has them.</summary>
    public EnemyHitEffects? EnemyHitEffects { get; set; }

    public event Action<DamageReportDTO>? OnDamageReceived;

    /// <summary>Reports the fighter's misses.</summary>
    public AccuracyMissController? Shots => fighter.Get<AccuracyMissController>();

    /// <summary>Reports the fighter's movement relative to the present place.</summary>
    public void MeasureFromHere() => initialPosition = Transform.WorldPosition;

    public float GetRemainingHealthPercent() => fighter.Character!.GetHealthData() is { Max: > 0 } health ? health.Current * 100 / health.Max : 0;

    protected override void OnStart()
    {
        fighter = CharacterComponents.GetInstance(this);
        MeasureFromHere();
        foreach (var zone in BodyZones.Extra) AddZone(zone);
        foreach (var (bone, receiver) in fighter.DamageReceivers)
            if (BodyZones.Parts.TryGetValue(bone, out var part)) receiver.OnDamageReceived += damage => Report(damage, part);
        feats.RegisterDamageSensor(this);
    }

    protected override void OnDestroy() => feats.UnregisterSensor(this);

    private void AddZone(BodyZones.Zone zone)
    {
        if (!fighter.DamageReceivers.TryGetValue(zone.Base, out var limb) || fighter.GetBodyPart(zone.Base) is not { } body) return;
        DamageReceiver receiver = new();
        receiver.Init(fighter.Character!, events, limb.CriticalMultiplier, () => limb.DamageMultiplier);
        body.Children.Add(new($"{BodyZones.Parts[zone.Key]}") { Layer = body.Layer, Components = { zone.Shape(), receiver } });
        fighter.AddDamageReceiver(zone.Key, receiver);
        if (zone.Key is HumanBone.LeftEye) fighter.Get<HeadshotHandler>()?.AddEyesReceiver(receiver);
    }

    private void Report(DamageData damage, DamageBodyPart part)
    {
        var isLast = GetRemainingHealthPercent() <= 0; // the hit that ends a match is never skipped
        if (time.Unscaled < sampledUntil && !isLast) return;
        sampledUntil = time.Unscaled + SampleSeconds;
        if (damage.ContainAttribute<EffectsTag, CriticalDamageAttribute>() || part is DamageBodyPart.Head or DamageBodyPart.Eyes or DamageBodyPart.Heart)
            fighter.Get<HitHaptics>()?.NoteCritical();
        OnDamageReceived.Raise(new(
            damage.GetAttribute<DynamicsTag, CollisionPointAttribute>()?.Value,
            (int)MathF.Floor(damage.GetAttribute<DynamicsTag, DamageAttribute>()?.Value ?? 0),
            part,
            Vector3.Distance(Transform.WorldPosition, initialPosition),
            damage.ContainAttribute<EffectsTag, StunAttribute>()), this);
    }
}
