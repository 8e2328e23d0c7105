using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Speaks with an animator in names: of its parameters, its layers and of what it does. What a state is called up to a
/// slash is its id, so that "Idle/Bow" and "Idle/Axe" are both "Idle".
/// </summary>
public sealed class AnimationsController : Component
{
    private readonly Dictionary<int, Tween> blends = [];
    private readonly Dictionary<string, string> ids = [];
    private Animator? listenedTo;

    /// <summary>The state begins; its transition may still go on.</summary>
    public event Action<string>? OnAnimationStartEnter;

    public Animator? Animator => Object.GetInTree<Animator>();

    /// <summary>What a layer is doing; nothing while it sleeps.</summary>
    public string StateOf(string layer) =>
        Animator is { } animator && animator.FindLayer(layer) is >= 0 and var index && animator.GetLayerWeight(index) > 0 ? IdOf(animator.StateOf(index)) : "";

    public string StateOf(int layer = 0) => Animator is { } animator ? IdOf(animator.StateOf(layer)) : "";

    public void SetTrigger(string id) => Animator?.SetTrigger(id);
    public void ResetTrigger(string id) => Animator?.ResetTrigger(id);
    public void SetValue(string id, bool value) => Animator?.SetBool(id, value);
    public void SetValue(string id, int value) => Animator?.SetInt(id, value);
    public void SetValue(string id, float value) => Animator?.SetFloat(id, value);

    public float GetLayerWeight(string layer) =>
        Animator is { } animator && animator.FindLayer(layer) is >= 0 and var index ? animator.GetLayerWeight(index) : 0;

    public void SetLayerWeight(string layer, float weight)
    {
        if (Animator is not { } animator || animator.FindLayer(layer) is not (>= 0 and var index)) return;
        blends.GetValueOrDefault(index)?.Kill();
        animator.SetLayerWeight(index, weight);
    }

    /// <summary>Passes softly to another weight; null when there is no such layer.</summary>
    public Tween? SetLayerWeightSmooth(string layer, float weight, float seconds)
    {
        if (Animator is not { } animator || animator.FindLayer(layer) is not (>= 0 and var index)) return null;
        blends.GetValueOrDefault(index)?.Kill(); // the latest wish counts
        return blends[index] = Tween.To(animator, a => a.GetLayerWeight(index), (a, to) => a.SetLayerWeight(index, to), weight, seconds);
    }

    protected override void OnEnable()
    {
        listenedTo = Animator;
        listenedTo?.StateChanged += Tell;
    }

    protected override void OnDisable()
    {
        listenedTo?.StateChanged -= Tell;
    }

    private string IdOf(string state)
    {
        if (!ids.TryGetValue(state, out var id)) ids.Add(state, id = state.Split('/')[0]);
        return id;
    }

    private void Tell(StateNotice notice)
    {
        if (notice.Moment is StateMoment.Entering) OnAnimationStartEnter.Raise(IdOf(notice.State), this);
    }
}
