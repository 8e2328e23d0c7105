using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Hits;

namespace Farshot.Game.Combat.Characters;

/// <summary>Component registry of a fighter, on the fighter's root.</summary>
public sealed class CharacterComponents : Component
{
    private readonly Dictionary<HumanBone, DamageReceiver> damageReceivers = [];
    private readonly Dictionary<Type, Component> found = [];

    public Character? Character => Get<Character>();
    public Animator? Animator => Get<Animator>();
    public CharacterRenderingComponents? RenderingComponents => Get<CharacterRenderingComponents>();

    /// <summary>The damage receivers by bone.</summary>
    public IReadOnlyDictionary<HumanBone, DamageReceiver> DamageReceivers => damageReceivers;

    /// <summary>The registry of the fighter that a component belongs to.</summary>
    public static CharacterComponents GetInstance(Component part) => part.Object.GetInParents<CharacterComponents>()
        ?? throw new InvalidOperationException($"{part.Object.Name} does not have a CharacterComponents component in it or parents.");

    /// <summary>The first component of type T, enabled or not. An exact match comes before derived types.</summary>
    public T? Get<T>() where T : class
    {
        if (found.TryGetValue(typeof(T), out var known) && IsOwn(known)) return known as T;
        if (Object.GetInTree<T>() is not Component first) return null;
        if (first.GetType() != typeof(T) && typeof(T) is { IsAbstract: false })
            first = Object.GetAllInTree<Component>().Find(static part => part.GetType() == typeof(T)) ?? first;
        found[typeof(T)] = first;
        return first as T;
    }

    /// <summary>The object of a bone, or null when the body lacks it.</summary>
    public SceneObject? GetBodyPart(HumanBone bone) => Get<Figure>()?.Bone(bone);

    /// <summary>A second receiver for the same bone replaces the first.</summary>
    public void AddDamageReceiver(HumanBone bone, DamageReceiver receiver) => damageReceivers[bone] = receiver;

    /// <summary>Excludes components that were removed together with a weapon.</summary>
    private bool IsOwn(Component part) => !part.IsDestroyed && (part.Object == Object || part.Object.IsBelow(Object));

    /// <summary>Switches collisions of the body with projectiles: an archer's own arm must not stop the arrow.</summary>
    public void EnableColliders(bool enable)
    {
        foreach (var receiver in damageReceivers.Values) receiver.EnableColliders(enable);
    }
}
