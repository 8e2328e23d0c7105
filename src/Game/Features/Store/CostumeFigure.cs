using Farshot.Engine;
using Farshot.Game.Combat.Portraits;

namespace Farshot.Game.Features.Store;

/// <summary>Dresses the fighter of the portrait on the same object in a costume that the player may not own.</summary>
public sealed class CostumeFigure : Component
{
    private const string Body = "robin";
    private const string Movement = "axe_idle"; // an animation clip of the fighters

    public required Costume Costume { get; set; }

    protected override void OnStart() =>
        Object.Require<FighterPortrait>().Show(Body, Movement, new(new(Costume.Weapon), new(Costume.Headwear), new(Costume.Uniform))).Forget();
}
