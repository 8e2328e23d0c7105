using Farshot.Engine.Canvas;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>The total money of one feat in a match.</summary>
public sealed class FeatRewardEntry(ActionFeat feat, Picture? icon)
{
    public ActionFeat Feat => feat;
    public Picture? Icon => icon;
    public int Count { get; private set; }
    public int Amount { get; private set; }

    public void Add(int money)
    {
        Count++;
        Amount += money;
    }
}
