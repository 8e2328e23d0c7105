using Farshot.Engine;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Feedback;

/// <summary>Registers sound, haptics and input.</summary>
public static class FeedbackInstaller
{
    public static void Install(ScopeBuilder services)
    {
        services.Add<InputManager>();
        services.Add<AudioManager>();
        services.Add<SoundManager>();
        services.Add<MenuMusicController>();
        services.Add<HapticsManager>();
        services.Add<VibrationManager>();
    }
}
