using Farshot.Engine;
using Farshot.Game.Menu.Lobby;

namespace Farshot.Game.Features.QuickUpgrade;

/// <summary>Registers the services of the lobby's upgrade button.</summary>
public static class QuickUpgradeInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<QuickUpgradeDataStorage>();
        services.Add<QuickUpgradeChoice>();
        services.Add(new LobbyWidget(LobbyPlace.RightOfDuel, 0, QuickUpgradePanel.Build));
    }
}
