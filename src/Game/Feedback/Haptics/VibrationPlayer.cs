using Farshot.Engine;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.Feedback.Haptics;

/// <summary>Lets the player feel something when its element is clicked, or when somebody asks for it: an animation, a reward that appears.</summary>
public sealed class VibrationPlayer : Component
{
    [Inject] private readonly VibrationManager vibrations = null!;
    [Inject] private readonly IHapticsManager haptics = null!;

    public VibrationFeedbackStyle Style { get; set; }

    /// <summary>What is felt where the settings have finer haptics.</summary>
    public HapticsAction Action { get; set; } = HapticsAction.UITap;

    public Interactable? Element { get; set; }

    public void Play()
    {
        vibrations.PlayOneShot(Style);
        haptics.PlayAction(Action);
    }

    protected override void OnEnable()
    {
        if (Element is not null) Element.OnPointerClick += Play;
    }

    protected override void OnDisable()
    {
        if (Element is not null) Element.OnPointerClick -= Play;
    }
}
