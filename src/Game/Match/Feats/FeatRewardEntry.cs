using Farshot.Engine.Canvas;
using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>What one feat has earned in a match, however often.</summary>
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
