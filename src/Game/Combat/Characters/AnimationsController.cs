using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Tweens;

namespace Farshot.Game.Combat.Characters;

/// <summary>
/// Access to a fighter's animator by the names of its parameters, layers and states. The part of a state's name before a slash is
/// its id: "Idle/Bow" and "Idle/Axe" are both "Idle".
/// </summary>
public sealed class AnimationsController : Component
{
    private readonly Dictionary<int, Tween> blends = [];
    private readonly Dictionary<string, string> ids = [];
    private Animator? listenedTo;

    /// <summary>Raised at the start and at the end of the transition into a state. The second is left out if the state ends before.</summary>
    public event Action<string>? OnAnimationStartEnter;
    public event Action<string>? OnAnimationFinishEnter;

    /// <summary>Raised at the start and at the end of the transition out of a state.</summary>
    public event Action<string>? OnAnimationStartExit;
    public event Action<string>? OnAnimationFinishExit;

    public Animator? Animator => Object.GetInTree<Animator>();

    /// <summary>Id of a layer's present state; empty while the layer is inactive.</summary>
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

    /// <summary>Blends to another weight; null when there is no such layer.</summary>
    public Tween? SetLayerWeightSmooth(string layer, float weight, float seconds)
    {
        if (Animator is not { } animator || animator.FindLayer(layer) is not (>= 0 and var index)) return null;
        blends.GetValueOrDefault(index)?.Kill(); // the latest call counts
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

    private void Tell(StateChange notice)
    {
        var listeners = notice.Moment switch
        {
            StatePhase.Entering => OnAnimationStartEnter,
            StatePhase.Entered => OnAnimationFinishEnter,
            StatePhase.Leaving => OnAnimationStartExit,
            _ => OnAnimationFinishExit,
        };
        listeners.Raise(IdOf(notice.State), this);
    }
}
