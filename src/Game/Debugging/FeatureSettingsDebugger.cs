/*
 * Gives each feature a foldout with a switch for its debug copies and buttons to export, import or
 * reset each copy. The providers share the base AbstractConfigsProvider, so Draw handles them all
 * alike. Each edit goes through the local function Change, which saves the copies of that provider
 * and refreshes the widgets.
 */
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Features.ActionTournament.Config;
using Farshot.Game.Features.DailyTasks;
using Farshot.Game.Features.Headshot;
using Farshot.Game.Features.Leagues;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Match.Feats.Prices;

namespace Farshot.Game.Debugging;

/// <summary>Switches features between served settings and debug copies, and edits the copies as JSON.</summary>
public sealed class FeatureSettingsDebugger(
    RemoteConfigsManager configs, Preferences preferences, LeaguesConfigsProvider leagues, DailyTaskRewardsProvider dailyTasks,
    ActionPhaseConfigsProvider feats, HeadshotConfigsProvider headshot, SurvivalConfigsProvider survival, WorldClashConfigsProvider worldClash,
    ActionTournamentConfigsProvider tournaments) : CustomDebugger
{
    public override string GetTitle() => "Feature Settings";
    public override int GetOrderIndex() => DebuggerOrdering.FeatureSettings;

    public override void SetupScreen(Screen screen)
    {
        screen.Label("Restart the game after a change: some features read their settings only at the start.");
        Draw(screen, "Leagues", leagues);
        Draw(screen, "Daily tasks", dailyTasks);
        Draw(screen, "Feats", feats);
        Draw(screen, "Headshot", headshot);
        Draw(screen, "Survival", survival);
        Draw(screen, "World Clash", worldClash);
        Draw(screen, "Tournaments", tournaments);
    }

    /// <summary>
    /// To add a feature, pass its provider here from SetupScreen; the copies are listed from
    /// DebugCopies.
    /// </summary>
    private void Draw(Screen screen, string feature, AbstractConfigsProvider provider)
    {
        screen.OpenFoldout(feature, opened: false);
        screen.Toggle($"{feature}: debug copies", provider.DebugMode, isOn => provider.DebugMode = isOn, () => provider.DebugMode);
        foreach (var copy in provider.DebugCopies)
        {
            // Declared inside the loop so that each copy has its own message, shared by its import
            // button and its warning label.
            var fault = "";
            screen.CopyToClipboard(copy.Name, () => copy.Export(preferences));
            screen.ButtonWithInput($"Store {copy.Name}", "Paste JSON here...", json =>
                Change(() => fault = copy.TryImport(json) ? "" : "This JSON does not fit; the log says why."), static () => "");
            screen.Label("", () => fault, isWarning: true);
            // With the remote configs as argument the copy is reset to the served settings; the
            // next button, without them, resets it to the built-in ones.
            screen.Button($"Copy served {copy.Name}", () => Change(() => copy.Reset(configs)));
            screen.Button($"Copy built-in {copy.Name}", () => Change(() => copy.Reset()));
        }
        screen.CloseFoldout();

        // The edit must come first so that the save includes it. The refresh comes last and lets
        // the warning label read its message again.
        void Change(Action change)
        {
            change();
            provider.SaveDebugConfigs();
            screen.RefreshWidgets();
        }
    }
}
