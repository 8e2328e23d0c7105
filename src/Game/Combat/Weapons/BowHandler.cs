using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Weapons;

/// <summary>Leads the string of a fighter's bow with his fingers. With another weapon it has nothing to do.</summary>
public sealed class BowHandler : Component
{
    private const float Grasp = 0.09f; // metres: so near come the fingers before they hold the string
    private const HumanBone Finger = HumanBone.RightIndexIntermediate; // pulls the string

    [Inject] private readonly RemoteConfigsManager configs = null!;

    private ICharacter? character;
    private SceneObject? finger;
    private bool isHeld;

    /// <summary>The fighter is drawing: from the moment his fingers reach the string they take it along.</summary>
    [NotAuthored] public bool EnableStringDraw { get; set; }

    protected override void OnEnable()
    {
        character ??= Object.GetInParents<ICharacter>();
        finger ??= character?.RootObject.GetInTree<Figure>()?.Bone(Finger);
    }

    protected override void OnLateUpdate()
    {
        var weapon = character?.GetAttribute<DynamicsTag, WeaponObjectAttribute>()?.Value;
        if (finger.Live is not { } pulling || weapon.Live?.Object.GetInTree<BowString>() is not { } bow) return;
        var fingers = pulling.Transform.WorldPosition;
        isHeld = EnableStringDraw && (isHeld || Vector3.Distance(fingers, bow.RestPoint) < Grasp);
        (bow.DrawPoint, bow.DrawForce) = (fingers, isHeld ? 1 : 0);
        bow.SetArrowActive(EnableStringDraw && configs.Get<GameplayRemoteConfig>().ShowArrowDuringAiming);
    }
}
