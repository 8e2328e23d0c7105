using Farshot.Engine;
using Farshot.Game.Match.Hud.Damage;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Match.Hud;

public static class DuelInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add(UiTemplate.Of<GameplayView>(GameplayTemplate.Build, GameplayViewController.AssetName));
        services.Add(UiTemplate.Of<GameplayView>(GameplayTemplate.Build, GameplayViewController.AssetNameTutorial));
        services.Add<HitDamageNumbers>();
        services.Add<DuelOverlays>();
        services.Add<GameplayViewController>();
    }
}
