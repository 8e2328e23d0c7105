using Farshot.Engine;

namespace Farshot.Game.Combat.Skills;

/// <summary>Shows on a projectile which skill it carries. The effects stand below it, each under its own object.</summary>
public sealed class SkillsVFXController : Component
{
    public const string StunShot = "Stun Shot Skill";

    public void EnableVFX(string skillId)
    {
        foreach (var effect in Object.GetAllInTree<SkillVFX>()) effect.Object.Active = effect.SkillId == skillId;
    }

    public void DisableVFX() => EnableVFX("");
}
