using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Registry;
using Farshot.Game.Items.Remote;

namespace Farshot.Game.Combat.Previews;

/// <summary>
/// Rotation control for the player's fighter in the menu, which also reacts to clicks. In the lobby the fighter crouches while the
/// league panel covers its head.
/// </summary>
public sealed class PlayerInteractableRotator : PreviewInteractableRotator
{
    private const float InterruptCrossFadeDuration = 0.2f;

    [Inject] private readonly DataManager data = null!;
    [Inject] private readonly RemoteConfigsManager configs = null!;
    [Inject] private readonly EventsManager events = null!;
    [Inject] private readonly RandomSource random = null!;

    private readonly List<IDisposable> subscriptions = [];
    private int lastTrigger = -1;
    private bool isPanelExpanded;

    /// <summary>Registration id of the figure.</summary>
    public string PreviewTransformKey { get; set; } = "PreviewPlayerTransform";

    public bool IsMainMenu { get; set; }

    /// <summary>Animations for clicks in the lobby; each name is both the trigger and its state.</summary>
    public IReadOnlyList<string> MainMenuAnimationTriggers { get; set; } = ["Victory"];

    private Animator? Figure => PreviewTransform is { Object.IsDestroyed: false } figure ? figure.Object.GetInTree<Animator>() : null;

    public void RaiseHand() => Figure?.SetTrigger("HandRaise");

    protected override void OnCreate()
    {
        base.OnCreate();
        Take(data.GetData<Transform>(PreviewTransformKey));
        subscriptions.Add(data.SubscribeToDataUpdates<Transform>(PreviewTransformKey, Take));
        if (IsMainMenu) subscriptions.Add(events.Subscribe<LobbyLeaguePanelFoldChanged>(signal => isPanelExpanded = signal.Unfolded));
    }

    protected override void OnDestroy()
    {
        foreach (var subscription in subscriptions) subscription.Dispose();
        base.OnDestroy();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        OnPointerClick += Answer;
    }

    protected override void OnDisable()
    {
        OnPointerClick -= Answer;
        base.OnDisable();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsMainMenu && Figure is { IsRunning: true } animator && animator.GetBool("Crouch") != isPanelExpanded) animator.SetBool("Crouch", isPanelExpanded);
    }

    private void Take(Transform? figure)
    {
        PreviewTransform = figure;
        TurnTo(RestAngleY);
    }

    private void Answer()
    {
        if (isPanelExpanded || HasTurned || Figure is not { } animator) return;
        if (!IsMainMenu && !configs.Get<InventoryScreenRemoteConfig>().IsCharacterAnimationOnTapEnabled) return;
        var isIdle = animator.StateOf().StartsWith("Idle", StringComparison.Ordinal) && !animator.IsInTransition();
        if (isIdle && !IsMainMenu) RaiseHand();
        else if (isIdle) animator.SetTrigger(ChooseTrigger());
        else if (IsMainMenu) Interrupt(animator, ChooseTrigger());
    }

    private void Interrupt(Animator animator, string state)
    {
        if (!animator.HasState(state))
        {
            Log.Error($"[PlayerInteractableRotator] No animator state named '{state}': lobby tap animations must use the trigger name as the state name.");
            return;
        }
        foreach (var trigger in MainMenuAnimationTriggers) animator.ResetTrigger(trigger);
        animator.CrossFade(state, InterruptCrossFadeDuration);
    }

    /// <summary>Picks a random trigger, never the same twice in a row if there are several.</summary>
    private string ChooseTrigger()
    {
        if (MainMenuAnimationTriggers.Count == 0) return "Victory";
        if (MainMenuAnimationTriggers.Count == 1) return MainMenuAnimationTriggers[0];
        var next = random.Range(0, MainMenuAnimationTriggers.Count - (lastTrigger < 0 ? 0 : 1));
        if (lastTrigger >= 0 && next >= lastTrigger) next++;
        return MainMenuAnimationTriggers[lastTrigger = next];
    }
}
