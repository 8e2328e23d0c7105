using Farshot.Engine;
using Farshot.Engine.Input;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Saving;
using Farshot.Game.Feedback.Audio;

namespace Farshot.Game.Feedback.Haptics;

/// <summary>
/// Turns moments of play into pulses of the gamepad, as the settings say for each of them. The player can switch that off,
/// and his choice is saved.
/// </summary>
public sealed class HapticsManager : IHapticsManager, IDatabaseClientString
{
    private const string Key = "Vibration";
    private const float KnockSeconds = 0.05f;

    private readonly Gamepads gamepads;
    private readonly SoundManager sounds;
    private readonly DatabaseManager database;
    private readonly HapticsConfig config;

    public HapticsManager(Gamepads gamepads, SoundManager sounds, DatabaseManager database, RemoteConfigsManager configs)
    {
        (this.gamepads, this.sounds, this.database) = (gamepads, sounds, database);
        config = configs.Get<HapticsConfig>();
        IsEnabled = !bool.TryParse(database.ReceiveString(Key), out var saved) || saved;
    }

    /// <summary>Whether the player wants to feel anything.</summary>
    public bool IsEnabled { get; private set; }

    /// <summary>Raised for each moment that a rule answers, felt or not.</summary>
    public event Action<HapticsAction>? Played;

    string IDatabaseClient.Id => nameof(HapticsManager);
    string IDatabaseClient.DatabaseKey => Key;
    string IDatabaseClientString.GetData() => IsEnabled.ToString();

    public void SetEnabled(bool isEnabled)
    {
        IsEnabled = isEnabled;
        if (!isEnabled) Stop();
        database.Provide(this);
    }

    public void PlayAction(HapticsAction action)
    {
        if (!config.IsEnabled || !config.HapticsRules.TryGetValue(action, out var rule)) return;
        Played.Raise(action, this);
        Play(rule.Amplitude, rule.Frequency, rule.Duration);
    }

    public void PlayEmphasis(float amplitude, float frequency) => Play(amplitude, frequency, KnockSeconds);

    /// <summary>A button was pressed: it clicks, and is felt.</summary>
    public void PlayButtonPress()
    {
        sounds.Play(SoundConstants.Click, force: true);
        PlayAction(HapticsAction.UITap);
    }

    /// <summary>A tap that leads nowhere.</summary>
    public void PlayDeny() => PlayAction(HapticsAction.UITapLocked);

    public void Stop() => gamepads.Stop();

    /// <summary>A deep pulse hums in the strong motor, a high one buzzes in the weak one.</summary>
    private void Play(float amplitude, float frequency, float seconds)
    {
        if (IsEnabled && amplitude > 0) gamepads.Pulse(amplitude * (1 - frequency), amplitude * frequency, Math.Max(seconds, KnockSeconds));
    }
}
