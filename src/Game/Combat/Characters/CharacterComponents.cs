using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Hits;

namespace Farshot.Game.Combat.Characters;

/// <summary>Where the parts of a fighter find each other. It stands on the fighter's root.</summary>
public sealed class CharacterComponents : Component
{
    private readonly Dictionary<HumanBone, DamageReceiver> damageReceivers = [];
    private readonly Dictionary<Type, Component> found = [];

    public Character? Character => Get<Character>();
    public Animator? Animator => Get<Animator>();
    public CharacterRenderingComponents? RenderingComponents => Get<CharacterRenderingComponents>();

    /// <summary>The parts of the body that hurt.</summary>
    public IReadOnlyDictionary<HumanBone, DamageReceiver> DamageReceivers => damageReceivers;

    /// <summary>The registry of the fighter that a component belongs to.</summary>
    public static CharacterComponents GetInstance(Component part) => part.Object.GetInParents<CharacterComponents>()
        ?? throw new InvalidOperationException($"{part.Object.Name} does not have a CharacterComponents component in it or parents.");

    /// <summary>The first T of the fighter, switched on or off; one of a class that derives from T only when there is no other.</summary>
    public T? Get<T>() where T : class
    {
        if (found.TryGetValue(typeof(T), out var known) && IsOwn(known)) return known as T;
        if (Object.GetInTree<T>() is not Component first) return null;
        if (first.GetType() != typeof(T) && typeof(T) is { IsAbstract: false })
            first = Object.GetAllInTree<Component>().Find(static part => part.GetType() == typeof(T)) ?? first;
        found[typeof(T)] = first;
        return first as T;
    }

    /// <summary>The object that goes with a bone, or null when the body lacks it.</summary>
    public SceneObject? GetBodyPart(HumanBone bone) => Get<Figure>()?.Bone(bone);

    /// <summary>A later part for the same bone replaces the earlier one.</summary>
    public void AddDamageReceiver(HumanBone bone, DamageReceiver receiver) => damageReceivers[bone] = receiver;

    /// <summary>A weapon that was put back has taken its parts with it.</summary>
    private bool IsOwn(Component part) => !part.IsDestroyed && (part.Object == Object || part.Object.IsBelow(Object));

    /// <summary>Lets projectiles pass, or meets them again: an archer's own arm must not stop his arrow.</summary>
    public void EnableColliders(bool enable)
    {
        foreach (var receiver in damageReceivers.Values) receiver.EnableColliders(enable);
    }
}
