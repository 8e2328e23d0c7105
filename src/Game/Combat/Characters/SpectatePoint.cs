using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Physics;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// A place for cameras to look at: it stays with a fighter, also while he tumbles down a slope, and always faces his opponent,
/// however he lies or turns.
/// </summary>
public sealed class SpectatePoint : Component
{
    private const float FallenBelow = 0.35f; // metres that the hips lie lower than the fighter stood
    private const float FallOffsetY = 0.5f; // how far below the hips it lies while the fighter lies deep
    private const float DeepestFall = 4; // metres: whoever falls deeper leaves the picture

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private Character? character;
    private FighterController? controller;

    /// <summary>Waits where he was struck until he gets up, wherever he falls meanwhile.</summary>
    public bool StaysWhereHeStood { get; set; }

    protected override void OnEnable()
    {
        var fighter = CharacterComponents.GetInstance(this);
        (character, controller) = (fighter.Character, fighter.Get<FighterController>());
    }

    protected override void OnLateUpdate()
    {
        if (character.Live is not { } fighter) return;
        Transform.WorldPosition = FindPlace(fighter);
        if (controller?.Target.Live is { } opponent)
            Transform.WorldRotation = Turn.Towards((opponent.Transform.WorldPosition - Transform.WorldPosition) with { Y = 0 });
    }

    private Vector3 FindPlace(Character fighter)
    {
        var root = fighter.Transform.WorldPosition;
        if (StaysWhereHeStood || fighter.RagdollController is not { IsDown: true } || fighter.Components.GetBodyPart(HumanBone.Hips) is not { } hips)
            return root;
        if (IsOverAbyss(hips.Transform.WorldPosition)) return Transform.WorldPosition; // where he was last seen
        var (lying, head) = (hips.Transform.WorldPosition, fighter.Components.GetBodyPart(HumanBone.Head)?.Transform.WorldPosition);
        var middle = Vector3.Lerp(lying, head ?? lying, 0.5f); // so that all of him is in the picture
        return middle with { Y = lying.Y + FallenBelow < root.Y ? MathF.Max(lying.Y, root.Y - DeepestFall) - FallOffsetY : root.Y };
    }

    private bool IsOverAbyss(Vector3 place) =>
        physics.Raycast(place, -Vector3.UnitY, DeepestFall, layers.Mask(LayerNames.Ground, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle)) is null;
}
