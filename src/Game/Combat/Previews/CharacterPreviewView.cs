using Farshot.Game.Combat.Characters;

namespace Farshot.Game.Combat.Previews;

/// <summary>A fighter for previews, without damage.</summary>
public sealed class CharacterPreviewView : Character
{
    public CharacterPreviewView() => AddsDamageReceivers = false;

    public override void Die() { }
}
