using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Playtests;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Texts;
using Farshot.Game.Core.Time;

namespace Farshot.Game.Config;

/// <summary>Registers remote configuration, texts and the clock. Folders registered later by the program override these.</summary>
public static class ConfigInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<DebugQWManager>();
        services.Add(static scope => new SettingsFolders(FindFolders(scope)));
        services.Add(new TextsFolder(AssetFolder.PathOf("texts")));
        services.Add<Localization>();
        services.Add(new SystemLanguage(Localization.English));
        services.Add<LocalizationManager>();
        services.Add<RemoteConfigsManager>();
        services.Add<TimeServiceLocalConfig>();
        services.Add<TimeService>();
    }

    /// <summary>The folders of the game's own settings and of the tester's cohorts, which override them.</summary>
    public static IReadOnlyList<string> FindFolders(Scope scope) => [AssetFolder.PathOf("settings"), .. scope.Get<DebugQWManager>().Folders];
}
