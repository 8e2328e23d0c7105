using Farshot.Engine;
using Farshot.Game.Menu.Pages;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.Armory;

public static class ArmoryInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<GearForecast>();
        services.Add<WeaponAnnouncer>();
        services.Add(UiTemplate.Of<ArmoryTabView>(ArmoryTemplate.Build));
        services.Add(UiTemplate.Of<UnlockScreen>(UnlockScreen.Build));
    }
}
