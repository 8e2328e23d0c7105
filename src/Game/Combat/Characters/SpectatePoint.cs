using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;

namespace Farshot.Game.Combat.Characters;

/// <summary>A place for cameras to look at: it stays with a fighter, also while he tumbles down a slope.</summary>
public sealed class SpectatePoint : Component
{
    private const float FallenBelow = 0.35f; // metres that the hips lie lower than the fighter stood

    private Character? character;

    /// <summary>How far below the hips it lies while the fighter lies deep.</summary>
    public float FallOffsetY { get; set; } = 0.5f;

    protected override void OnEnable() => character = CharacterComponents.GetInstance(this).Character;

    protected override void OnLateUpdate()
    {
        if (character.Live is not { } fighter) return;
        var root = fighter.Transform.WorldPosition;
        if (fighter.RagdollController is not { IsDown: true } || fighter.Components.GetBodyPart(HumanBone.Hips) is not { } hips)
        {
            Transform.WorldPosition = root;
            return;
        }
        var lying = hips.Transform.WorldPosition;
        var height = lying.Y + FallenBelow < root.Y ? lying.Y - FallOffsetY : root.Y;
        Transform.WorldPosition = new Vector3(lying.X, height, lying.Z);
    }
}
