using Farshot.Engine;

namespace Farshot.Game.Feedback.Haptics;

/// <summary>
/// Varies the haptics of an effect that repeats: coins that are counted, floors that are climbed, a bar that fills. Each call
/// plays the next entry of one of two lists.
/// </summary>
public sealed class HapticsSequence : Component
{
    private const double TickSeconds = 0.08; // faster, the motors of a gamepad only hum

    [Inject] private readonly HapticsManager haptics = null!;
    [Inject] private readonly FrameTime time = null!;

    private readonly RandomSource random = new(1); // apart from the game's: what is felt must not change who wins
    private bool usesDefaultHaptics;
    private int currentIndex;
    private double lastTick = double.NegativeInfinity;

    public HapticsSequenceType SequenceType { get; set; }
    public IReadOnlyList<IHaptic> DefaultHaptics { get; set; } = [];

    /// <summary>Played until <see cref="UseDefaultHaptics"/> is called.</summary>
    public IReadOnlyList<IHaptic> AlternativeHaptics { get; set; } = [];

    public void UseDefaultHaptics() => usesDefaultHaptics = true;
    public void UseAlternativeHaptics() => usesDefaultHaptics = false;

    /// <summary>Called every frame of a lasting effect: plays the next entry at regular intervals.</summary>
    public void Tick()
    {
        if (time.Unscaled - lastTick < TickSeconds) return;
        lastTick = time.Unscaled;
        PlayNextHaptic();
    }

    public void PlayNextHaptic()
    {
        var entries = usesDefaultHaptics ? DefaultHaptics : AlternativeHaptics;
        if (entries.Count == 0) return;
        currentIndex %= entries.Count; // the other list may be longer
        haptics.Play(entries[currentIndex]);
        var next = SequenceType is HapticsSequenceType.InOrder ? currentIndex + 1 : random.Range(0, entries.Count);
        if (SequenceType is HapticsSequenceType.RandomlyWithoutRepeatingTheSameHapticTwice && next == currentIndex) next++;
        currentIndex = next % entries.Count;
    }
}
