using Farshot.Engine;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Haptics;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>What a button does: it tells of its clicks, and is heard and felt.</summary>
public class Button : Interactable
{
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly HapticsManager haptics = null!;

    public bool HasSound { get; set; } = true;

    /// <summary>What is felt at a click; None for nothing.</summary>
    public HapticsAction Haptics { get; set; } = HapticsAction.UITap;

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
        if (HasSound) sounds.Play(Object.Get<ButtonLook>() is { IsUsable: false } ? SoundConstants.ClickUnavailable : SoundConstants.Click, force: true);
        haptics.PlayAction(Haptics);
    }
}
