using Farshot.Engine;

namespace Farshot.Game.Combat.Skills;

/// <summary>Marks the object with the particles and trails of one skill. It is inactive until the skill is used.</summary>
public sealed class SkillVFX : Component
{
    public string SkillId { get; set; } = "";
}
