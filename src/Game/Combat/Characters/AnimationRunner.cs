using Farshot.Engine;

namespace Farshot.Game.Combat.Characters;

/// <summary>Plays the pose of a weapon on a fighter, for viewing it outside a duel.</summary>
public sealed class AnimationRunner : Component
{
    private const float RaiseSeconds = 0.8f;
    private const float LowerSeconds = 0.4f;

    private static readonly string[] Layers = ["Combat Bow", "Combat Axe", "Combat Spear"];

    public void PlayBow() => Play("Combat Bow");
    public void PlayAxe() => Play("Combat Axe");
    public void PlaySpear() => Play("Combat Spear");

    private void Play(string wanted)
    {
        if (CharacterComponents.GetInstance(this).Get<AnimationsController>() is not { } moves) return;
        foreach (var layer in Layers) moves.SetLayerWeightSmooth(layer, layer == wanted ? 1 : 0, layer == wanted ? RaiseSeconds : LowerSeconds);
        moves.SetValue("IsDraw", true);
    }
}
