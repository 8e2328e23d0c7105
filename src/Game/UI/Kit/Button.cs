using Farshot.Engine;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>Button: raises click events with sound and haptics.</summary>
public class Button : Interactable
{
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly HapticsManager haptics = null!;

    public bool HasSound { get; set; } = true;

    /// <summary>Haptics of a click; None to disable them.</summary>
    public HapticsAction Haptics { get; set; } = HapticsAction.UITap;

    /// <summary>The button leaves its screen: the back key clicks it whenever the pointer could.</summary>
    public bool IsBackButton { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        OnPointerClick += Answer;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        OnPointerClick -= Answer;
    }

    private void Answer()
    {
        if (HasSound) sounds.Play(SoundConstants.General.Click, force: true);
        haptics.PlayAction(Haptics);
    }
}
