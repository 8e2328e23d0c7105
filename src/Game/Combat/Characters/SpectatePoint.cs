using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Physics;
using Farshot.Game.Core;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Look-at target for cameras: follows a fighter, also during a fall down a slope, and always faces the opponent, regardless of the
/// fighter's own rotation.
/// </summary>
public sealed class SpectatePoint : Component
{
    private const float FallenBelow = 0.35f; // metres of the hips below the former standing height from which the fighter counts as fallen deep
    private const float FallOffsetY = 0.5f; // metres below the hips, after a deep fall
    private const float DeepestFall = 4; // metres: a fighter that falls deeper leaves the picture

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private Character? character;
    private FighterController? controller;

    /// <summary>Stays at the place of the hit until the fighter gets up.</summary>
    public bool StaysAtHitPosition { get; set; }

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
        if (StaysAtHitPosition || fighter.RagdollController is not { IsDown: true } || fighter.Components.GetBodyPart(HumanBone.Hips) is not { } hips)
            return root;
        if (IsOverAbyss(hips.Transform.WorldPosition)) return Transform.WorldPosition; // the last visible place
        var (lying, head) = (hips.Transform.WorldPosition, fighter.Components.GetBodyPart(HumanBone.Head)?.Transform.WorldPosition);
        var middle = Vector3.Lerp(lying, head ?? lying, 0.5f); // keeps the whole body in the picture
        return middle with { Y = lying.Y + FallenBelow < root.Y ? MathF.Max(lying.Y, root.Y - DeepestFall) - FallOffsetY : root.Y };
    }

    private bool IsOverAbyss(Vector3 place) =>
        physics.Raycast(place, -Vector3.UnitY, DeepestFall, layers.Mask(LayerNames.Ground, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle)) is null;
}
