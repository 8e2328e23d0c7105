using Farshot.Engine;

namespace Farshot.Game.Shop;

public static class ShopInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<OfferProviderStateStore>();
        services.Add<NoOfferPopups>();
    }
}
