using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Weapons;

/// <summary>Connects the string of a fighter's bow with the drawing hand. No effect with other weapons.</summary>
public sealed class BowHandler : Component
{
    private const float Grasp = 0.09f; // metres: distance at which the fingers grab the string
    private const HumanBone Finger = HumanBone.RightIndexIntermediate; // pulls the string

    [Inject] private readonly RemoteConfigsManager configs = null!;

    private ICharacter? character;
    private SceneObject? finger;
    private bool isHeld;

    /// <summary>Enabled while the fighter draws: the string follows the fingers from the moment they reach it.</summary>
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
