using System.Globalization;
using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Portraits;

namespace Farshot.Game.UI.Matchmaking;

/// <summary>What matchmaking shows of one fighter: how he looks, who he is, how strong, and what he brings.</summary>
public sealed record FighterCorner(SceneObject Half, FighterPortrait Figure, SceneObject Info, Label Name, Label Power, IReadOnlyList<GearCard> Gear)
{
    /// <param name="movement">How he stands.</param>
    public void Show(MatchmakingInitializeData.Fighter fighter, string movement)
    {
        Name.Text = fighter.Name;
        Power.Text = fighter.Power.ToString("N0", CultureInfo.InvariantCulture);
        var (weapon, glasses, uniform) = fighter.Items;
        Gear[0].Show(weapon).Forget();
        Gear[1].Show(glasses).Forget();
        Gear[2].Show(uniform).Forget();
        Figure.Show(fighter.Body, movement, fighter.Items).Forget();
    }
}
