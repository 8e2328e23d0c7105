using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Previews;

/// <summary>Fighter model for menus and portraits, which cannot be hit or die.</summary>
public sealed class CharacterPreviewView : Character
{
    public CharacterPreviewView() => AddsDamageReceivers = false;

    public override void Die() { }
}
