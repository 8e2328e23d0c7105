using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Look-at target for cameras: follows a fighter, also during a fall down a slope, and always faces the opponent, regardless of the
/// fighter's own rotation.
/// </summary>
public sealed class SpectatePoint : Component
{
    private const float FallenBelow = 0.35f; // metres of the hips below the former standing height from which the fighter counts as fallen deep

    private Character? character;
    private FighterController? controller;

    /// <summary>Metres below the hips after a deep fall.</summary>
    public float FallOffsetY { get; set; } = 0.5f;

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
        var lying = hips.Transform.WorldPosition;
        return lying with { Y = lying.Y + FallenBelow < root.Y ? lying.Y - FallOffsetY : root.Y };
    }
}
