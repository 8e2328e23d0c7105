using Farshot.Engine;
using Farshot.Game.Feedback;
using Farshot.Game.Feedback.Audio;
using Farshot.Game.Feedback.Input;

namespace Farshot.Game.UI.Kit;

/// <summary>What a button does: it tells of its clicks, and is heard and felt. One of several can be the chosen one.</summary>
public class Button : Interactable, ISelectable
{
    [Inject] private readonly SoundManager sounds = null!;
    [Inject] private readonly IHapticsManager haptics = null!;

    public bool HasSound { get; set; } = true;

    /// <summary>What is felt at a click; None for nothing.</summary>
    public HapticsAction Haptics { get; set; } = HapticsAction.UITap;

    /// <summary>Seen while the button is the chosen one.</summary>
    public SceneObject? SelectedState { get; set; }

    /// <summary>Whether it is the chosen one from the start. Who is chosen later, a <see cref="SelectablesHandler"/> knows.</summary>
    public bool IsSelected { get; set; }

    public event Action<ISelectable>? OnSelected;
    public event Action<ISelectable>? OnDeselected;

    public void Select()
    {
        SelectedState.Live?.Active = true;
        OnSelected.Raise(this, this);
    }

    public void Deselect()
    {
        SelectedState.Live?.Active = false;
        OnDeselected.Raise(this, this);
    }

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
        if (HasSound) sounds.Play(SoundConstants.Click, force: true);
        haptics.PlayAction(Haptics);
    }
}
