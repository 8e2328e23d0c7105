using Farshot.Engine;
using Farshot.Game.Menu.Lobby;

namespace Farshot.Game.Features.QuickUpgrade;

/// <summary>The way to a stronger item that takes one tap and no armory.</summary>
public static class QuickUpgradeInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<QuickUpgradeDataStorage>();
        services.Add<QuickUpgradeChoice>();
        services.Add(new LobbyWidget(LobbyPlace.RightOfDuel, 0, QuickUpgradePanel.Build));
    }
}
