using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Config;

namespace Farshot.Game.Debugging.Cheats;

/// <summary>Cheats for World Clash: moves the player through the week of the two teams.</summary>
public sealed class WorldClashCheatsBuilder(
    WorldClashLifecycleController controller, WorldClashEventSaveManager save, WorldClashTimeModel time, WorldClashConfigsProvider configs) : CheatsBuilder
{
    protected override string ContextName => "World Clash";

    protected override void DrawCheatsContent(Screen screen)
    {
        var config = configs.MainConfigRemote;
        screen.Label($"{controller.State}, since or from {DateTimeOffset.FromUnixTimeSeconds(time.EventStartTime).UtcDateTime} UTC");
        screen.Button("Start a new week", () =>
        {
            save.Reset();
            Move(0);
        });
        screen.Button("Let the teams compete", () => Move(config.DurationMatchmakeSec));
        if (save.SaveData.IsStarted) screen.Button("End now", () => Move(config.DurationMatchmakeSec + config.DurationSec + 1));

        void Move(int passed)
        {
            save.SaveData.PrevEventStartTimestamp = time.CurrentTime - passed;
            controller.CheckState();
            screen.ReSetupScreen();
        }
    }
}
