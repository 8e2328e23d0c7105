using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Previews;

/// <summary>A fighter to be looked at: nothing hurts him.</summary>
public sealed class CharacterPreviewView : Character
{
    public CharacterPreviewView() => AddsDamageReceivers = false;

    public override void Die() { }
}
