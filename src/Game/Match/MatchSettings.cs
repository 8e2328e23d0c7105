using Farshot.Engine;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Cameras;
using Farshot.Game.Combat.Controls;
using Farshot.Game.Combat.Movement;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Feedback;
using Farshot.Game.Match.Difficulty;

namespace Farshot.Game.Match;

/// <summary>
/// Preloads the settings of a match behind the loading screen. Otherwise the largest files are parsed in the frame that begins the
/// first search for an opponent.
/// </summary>
internal static class MatchSettings
{
    private static readonly Action<RemoteConfigsManager>[] All =
    [
        static configs => configs.Get<HapticsConfig>(),
        static configs => configs.Get<LevelProgressionPowerConfig>(),
        static configs => configs.Get<LevelDifficultyConfig>(),
        static configs => configs.Get<AimingRemoteConfig>(),
        static configs => configs.Get<BattleCameraRemoteConfig>(),
        static configs => configs.Get<GameplayRemoteConfig>(),
        static configs => configs.Get<MovementSystemRemoteConfig>(),
        static configs => configs.Get<ReleaseJitterFilterRemoteConfig>(),
    ];

    /// <summary>Reads one file in each frame, so that the loading screen keeps moving.</summary>
    public static async Task Preload(RemoteConfigsManager configs)
    {
        foreach (var read in All)
        {
            read(configs);
            await Wait.NextFrame();
        }
    }
}
