using Farshot.Engine;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items;

namespace Farshot.Game.Combat.Equipment;

/// <summary>
/// Base for handlers of one equipment slot: loads the item in the slot and applies it. When the slot changes quickly, only the
/// latest item is applied.
/// </summary>
public abstract class EquipmentAttributeHandler<T> : Component where T : EquipmentAttribute
{
    [Inject] private readonly ItemsManager items = null!;

    private readonly List<Action> unsubscribe = [];
    private CancellationTokenSource loading = new();

    /// <summary>The loaded item in the slot; null for an empty slot.</summary>
    protected Item? CurrentItemData { get; private set; }

    protected CharacterComponents Components => field ??= CharacterComponents.GetInstance(this);
    protected Character Fighter => field ??= Components.Character!;

    /// <summary>A fighter in a lesson keeps the health and the damage that the lesson sets.</summary>
    protected bool IsInLesson => Fighter.ContainAttribute<EffectsTag, TutorialEffectAttribute>();

    protected abstract void Apply();

    protected override void OnEnable()
    {
        if (Follow<T, string>(Load) is { } slot) Load(slot.Value);
    }

    protected override void OnDisable()
    {
        foreach (var end in unsubscribe) end();
        unsubscribe.Clear();
        loading.Cancel();
    }

    /// <summary>Subscribes to another attribute of the fighter's equipment until the handler is disabled. Call it in OnEnable.</summary>
    /// <returns>The attribute; null if the fighter has none.</returns>
    protected TAttribute? Follow<TAttribute, TValue>(Action<TValue> onChanged) where TAttribute : ValueAttribute<TValue>
    {
        if (Fighter.GetAttribute<EquipmentsTag, TAttribute>() is not { } attribute) return null;
        attribute.OnValueChanged += onChanged;
        unsubscribe.Add(() => attribute.OnValueChanged -= onChanged);
        return attribute;
    }

    private void Load(string item)
    {
        loading.Cancel();
        loading = new();
        Load(item, loading.Token).Forget();
    }

    private async Task Load(string item, CancellationToken cancel)
    {
        var loaded = await items.GetItemWithAssetsAsync(item);
        if (cancel.IsCancellationRequested || IsDestroyed) return;
        CurrentItemData = loaded;
        Apply();
    }
}
