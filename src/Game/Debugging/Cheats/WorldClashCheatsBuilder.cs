using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for World Clash: moves the player through the week of the two teams.</summary>
public sealed class WorldClashCheatsBuilder(
    WorldClashLifecycleController controller, WorldClashEventSaveManager save, WorldClashTimeModel time, WorldClashConfigsProvider configs) : CheatsBuilder
{
    protected override string ContextName => "World/wild clash";

    protected override void DrawCheatsContent(Screen screen)
    {
        var config = configs.MainConfigRemote;
        screen.Label($"Started: {save.SaveData.IsStarted} Finished: {save.SaveData.IsFinished}");
        screen.Label($"Prev Start Timestamp: {save.SaveData.PrevEventStartTimestamp}");
        screen.Button("Reset without tutorial to MM", () =>
        {
            save.Reset();
            save.SaveData.TeamSelectionTutorialPassed = true;
            Move(0);
        });
        screen.Button("Start skipping MM", () => Move(config.DurationMatchmakeSec));
        screen.Button("End now", () => Move(config.DurationMatchmakeSec + config.DurationSec + 1)); // the last second belongs to the week

        void Move(int passed)
        {
            save.SaveData.PrevEventStartTimestamp = time.CurrentTime - passed;
            controller.CheckState();
            screen.ReSetupScreen();
        }
    }
}
