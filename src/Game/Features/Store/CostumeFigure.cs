using Farshot.Engine;
using Farshot.Game.Combat.Portraits;

namespace Farshot.Game.Features.Store;

/// <summary>Lets the portrait beside it show the player's own fighter in a costume that he may not have yet.</summary>
public sealed class CostumeFigure : Component
{
    private const string Body = "robin";
    private const string Movement = "axe_idle"; // of the cast's clips

    public required Costume Costume { get; set; }

    protected override void OnStart() =>
        Object.Require<FighterPortrait>().Show(Body, Movement, new(new(Costume.Weapon), new(Costume.Headwear), new(Costume.Uniform))).Forget();
}
