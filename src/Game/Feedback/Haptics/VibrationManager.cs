using Farshot.Engine;
using Farshot.Engine.Input;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;

namespace Farshot.Game.Feedback.Haptics;

/// <summary>
/// Plays simple vibrations while <see cref="HapticsConfig"/> is switched off; otherwise only <see cref="HapticsManager"/> plays.
/// It also saves the player's setting, which counts for both.
/// </summary>
public sealed class VibrationManager(Gamepads gamepads, HapticsManager haptics, DatabaseManager database, RemoteConfigsManager configs)
    : IInitialize, IDatabaseClientString
{
    private const string Key = "Vibration";
    private const float Strongest = 255;

    // Duration in milliseconds and strength from 0, a pause, to 255.
    private static readonly (int Time, int Strength)[] Success = [(60, 50), (75, 0), (70, 55)];
    private static readonly (int Time, int Strength)[] Nope = [(50, 80), (60, 0), (50, 80), (60, 0), (50, 80)];

    /// <summary>The player's setting for haptics.</summary>
    public bool IsVibrationEnabled { get => haptics.IsEnabled; set => haptics.IsEnabled = value; }

    private bool IsSilent => !IsVibrationEnabled || configs.Get<HapticsConfig>().IsEnabled;

    string IDatabaseClient.Id => nameof(VibrationManager);
    string IDatabaseClient.DatabaseKey => Key;
    string IDatabaseClientString.GetData() => IsVibrationEnabled.ToString();

    public void Initialize()
    {
        if (bool.TryParse(database.ReceiveString(Key), out var saved)) IsVibrationEnabled = saved;
    }

    /// <summary>Changes and saves the player's setting.</summary>
    public void SetVibrationEnabled(bool isEnabled)
    {
        IsVibrationEnabled = isEnabled;
        database.Provide(this);
    }

    public void PlayLight() => Play((45, 70));
    public void PlayMedium() => Play((70, 70));
    public void PlayHeavy() => Play((125, 150));
    public void PlaySelectionChanged() => Play((100, 70));
    public void PlayPop() => Play((30, 120));
    public void PlayNope() => Play(Nope);
    public void PlaySuccess() => Play(Success);

    public void PlayOneShot(VibrationFeedbackStyle style)
    {
        switch (style)
        {
            case VibrationFeedbackStyle.Light: PlayLight(); break;
            case VibrationFeedbackStyle.Medium: PlayMedium(); break;
            case VibrationFeedbackStyle.Heavy: PlayHeavy(); break;
            case VibrationFeedbackStyle.Pop: PlayPop(); break;
            case VibrationFeedbackStyle.Success: PlaySuccess(); break;
            case VibrationFeedbackStyle.Nope: PlayNope(); break;
            case VibrationFeedbackStyle.SelectionChanged: PlaySelectionChanged(); break;
        }
    }

    private void Play(params ReadOnlySpan<(int Time, int Strength)> pattern)
    {
        if (IsSilent) return;
        var start = 0;
        foreach (var (time, strength) in pattern)
        {
            if (strength > 0) gamepads.Pulse(strength / Strongest, strength / Strongest, time / 1000f, start / 1000f);
            start += time;
        }
    }
}
