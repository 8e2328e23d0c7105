using Farshot.Engine;

namespace Farshot.Game.Feedback.Haptics;

/// <summary>Lets something that happens again and again, a counter or a wheel, feel a little different each time.</summary>
public sealed class HapticsSequence : Component
{
    [Inject] private readonly IHapticsManager haptics = null!;
    [Inject] private readonly RandomSource random = null!;

    private int currentIndex;
    private bool usesAlternative;

    public HapticsSequenceType SequenceType { get; set; }
    public IReadOnlyList<IHaptic> DefaultHaptics { get; set; } = [];
    public IReadOnlyList<IHaptic> AlternativeHaptics { get; set; } = [];
    public void UseAlternativeHaptics() => usesAlternative = true;

    public void PlayNextHaptic()
    {
        var list = usesAlternative ? AlternativeHaptics : DefaultHaptics;
        if (list.Count == 0) return;
        currentIndex %= list.Count; // the other list may have been longer
        haptics.Play(list[currentIndex]);
        var next = SequenceType is HapticsSequenceType.InOrder ? currentIndex + 1 : random.Range(0, list.Count);
        if (SequenceType is HapticsSequenceType.RandomlyWithoutRepeatingTheSameHapticTwice && next == currentIndex) next++;
        currentIndex = next % list.Count;
    }

    public void StopHaptic() => haptics.Stop();
}
