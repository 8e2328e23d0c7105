using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Combat.Characters;

/// <summary>Base of all fighters: health, and damage multipliers for the parts of the body.</summary>
public abstract class Character : AttributableScenelet, ICharacter, ICharacterListener
{
    private static readonly HumanBone[] BodyPartsForDamageReceivers =
    [
        HumanBone.Head, HumanBone.Chest, HumanBone.Hips,
        HumanBone.LeftUpperArm, HumanBone.LeftLowerArm, HumanBone.RightUpperArm, HumanBone.RightLowerArm,
        HumanBone.LeftUpperLeg, HumanBone.LeftLowerLeg, HumanBone.RightUpperLeg, HumanBone.RightLowerLeg,
    ];

    private const float ShortHair = 1.76f; // metres up to the top of the head
    private const float HighestHair = 0.08f; // above it; the tips of buns and hats are narrow

    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;

    public event Action<float, float, float>? OnHealthChanged;
    public event Action? OnDie;

    /// <summary>False for a body that takes no damage.</summary>
    public bool AddsDamageReceivers { get; set; } = true;

    public SceneObject RootObject => Object;
    public CharacterComponents Components => field ??= CharacterComponents.GetInstance(this);
    public RagdollController? RagdollController => Components.Object.Get<RagdollController>();
    public bool IsDead => this.ContainAttribute<EffectsTag, DeathEffectAttribute>();

    /// <summary>Damage multipliers of critical and of other hits.</summary>
    public virtual float CriticalMultiplierForBody => 2;
    public virtual float CriticalMultiplierForHead => 2.5f;
    public virtual float DamageMultiplierForBody => 1;
    public virtual float DamageMultiplierForHead => 2;

    protected HitZoneMultipliersRemoteConfig HitZones => configs.Get<HitZoneMultipliersRemoteConfig>();

    private float HairHeight =>
        Components.RenderingComponents?.Renderer.Meshes is [var drawn, ..] ? Math.Clamp(drawn.Bounds.Max.Y - ShortHair, 0, HighestHair) : 0;

    private HealthAttribute? Health => this.GetAttribute<CharacteristicsTag, HealthAttribute>();

    public (float Current, float Max) GetHealthData() => (Health?.Value ?? 0, Health?.MaxValue ?? 0);

    /// <summary>Remaining health in whole per cent.</summary>
    public int GetHealthPercent() => GetHealthData() is var (current, max) && max > 0 ? (int)(current / max * 100) : 0;

    public void InvokeOnHealthChanged(float health, float difference, float max) => OnHealthChanged.Raise(health, difference, max, this);

    public virtual void Die()
    {
        RagdollController?.Kill();
        OnDie.Raise(this);
    }

    protected override void OnCreate()
    {
        if (AddsDamageReceivers) AddDamageReceivers();
    }

    private void AddDamageReceivers()
    {
        foreach (var bone in BodyPartsForDamageReceivers)
        {
            if (Components.GetBodyPart(bone) is not { } part) continue;
            var receiver = part.Add(new DamageReceiver
            {
                StopsNearShots = bone is HumanBone.Head or >= HumanBone.LeftUpperLeg and <= HumanBone.RightLowerLeg,
                HairHeight = bone is HumanBone.Head ? () => HairHeight : null,
            });
            if (bone is HumanBone.Head) receiver.Init(this, events, CriticalMultiplierForHead, () => DamageMultiplierForHead);
            else receiver.Init(this, events, CriticalMultiplierForBody, () => DamageMultiplierForBody);
            Components.AddDamageReceiver(bone, receiver);
        }
    }
}
