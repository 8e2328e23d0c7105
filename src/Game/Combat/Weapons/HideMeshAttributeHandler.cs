using Farshot.Engine;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Weapons;

/// <summary>Hides a thrown weapon until it is back in the hand.</summary>
public sealed class HideMeshAttributeHandler : Component
{
    private IAttributable weapon = null!;

    public required SceneObject MeshObject { get; set; }

    protected override void OnEnable()
    {
        weapon = Object.GetInParents<IAttributable>()!;
        weapon.Attributes.OnAttributeAdded += Hide;
        weapon.Attributes.OnAttributeRemoved += Show;
    }

    protected override void OnDisable()
    {
        weapon.Attributes.OnAttributeAdded -= Hide;
        weapon.Attributes.OnAttributeRemoved -= Show;
    }

    private void Hide(Type tag, IAttribute attribute) => Refresh(tag, attribute, isShown: false);

    private void Show(Type tag, IAttribute attribute) => Refresh(tag, attribute, isShown: true);

    private void Refresh(Type tag, IAttribute attribute, bool isShown)
    {
        if (tag == typeof(EffectsTag) && attribute is HideMeshAttribute && MeshObject.Live is { } mesh) mesh.Active = isShown;
    }
}
