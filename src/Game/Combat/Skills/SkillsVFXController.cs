using Farshot.Engine;

namespace Farshot.Game.Combat.Skills;

/// <summary>Switches the skill effects of a projectile. Each effect is a child object with a <see cref="SkillVFX"/>.</summary>
public sealed class SkillsVFXController : Component
{
    public const string StunShot = "Stun Shot Skill";

    public void EnableVFX(string skillId)
    {
        foreach (var effect in Object.GetAllInTree<SkillVFX>()) effect.Object.Active = effect.SkillId == skillId;
    }

    public void DisableVFX() => EnableVFX("");
}
