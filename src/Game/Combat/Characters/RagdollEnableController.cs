using Farshot.Engine;
using Farshot.Engine.Navigation;
using Farshot.Engine.Physics;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;

namespace Farshot.Game.Combat.Characters;

/// <summary>Ground check of a fighter between turns: without ground the fighter falls. Before a turn it waits for stable ground.</summary>
public sealed class RagdollEnableController : Component
{
    private const float CheckRadius = 0.11f; // metres around the feet
    private const float SecondCheckDelay = 0.06f; // seconds: a shorter gap in the ground is ignored
    private const float EnableDelay = 0.5f; // seconds before the first check

    [Inject] private readonly PhysicsSpace physics = null!;
    [Inject] private readonly Layers layers = null!;

    private readonly List<Shape> below = [];
    private Character character = null!;
    private CancellationTokenSource? watch;

    private RagdollController? Body => character.RagdollController;

    /// <summary>Ends when the fighter stands on stable ground. After a fall it waits until the fighter has got up.</summary>
    public async Task WaitForStableOrFall(CancellationToken cancel)
    {
        using var both = CancellationTokenSource.CreateLinkedTokenSource(cancel, WhileAlive);
        try { await WaitForGround(both.Token); }
        catch (OperationCanceledException) { } // the fighter is gone, or the match is over
    }

    protected override void OnEnable()
    {
        character = CharacterComponents.GetInstance(this).Character!;
        character.Attributes.OnAttributeAdded += HearTurn;
        character.Attributes.OnAttributeRemoved += HearTurnEnd;
        StartChecking();
    }

    protected override void OnDisable()
    {
        character.Attributes.OnAttributeAdded -= HearTurn;
        character.Attributes.OnAttributeRemoved -= HearTurnEnd;
        StopChecking();
    }

    private void HearTurn(Type tag, IAttribute attribute)
    {
        if (attribute is TurnEffectAttribute or DeathEffectAttribute) StopChecking();
    }

    private void HearTurnEnd(Type tag, IAttribute attribute)
    {
        if (attribute is TurnEffectAttribute) StartChecking();
    }

    private void StartChecking()
    {
        if (watch is not null || character.IsDead) return;
        watch = CancellationTokenSource.CreateLinkedTokenSource(WhileRunning);
        Watch(watch.Token).Forget();
    }

    private void StopChecking()
    {
        watch?.Cancel();
        watch = null;
    }

    private async Task Watch(CancellationToken cancel)
    {
        await Wait.Seconds(EnableDelay, cancel: cancel);
        do await Wait.Until(() => Body is { IsDown: false } && !IsJumping && !IsGroundBelow(), cancel);
        while (!await IsGroundGone(cancel));
        watch = null; // until the end of the fighter's next turn
        await Body!.EnableRagdoll();
    }

    private async Task WaitForGround(CancellationToken cancel)
    {
        while (Body is { IsDead: false } body)
        {
            if (body.IsDown) await Wait.While(() => body is { IsDown: true, IsDead: false }, cancel);
            if (await IsGroundGone(cancel)) body.EnableRagdoll().Forget(); // the loop waits for the end of the fall, even if another hit prolongs it
            else if (!IsOnLooseGround()) return;
            else await Wait.FixedStep(cancel);
        }
    }

    private bool IsJumping => character.Components.Get<Walker>() is { CurrentJump: not null };

    private async Task<bool> IsGroundGone(CancellationToken cancel)
    {
        if (IsGroundBelow()) return false;
        await Wait.Seconds(SecondCheckDelay, cancel: cancel);
        return !IsGroundBelow();
    }

    private bool IsGroundBelow()
    {
        var ground = layers.Mask(LayerNames.Ground, LayerNames.PhysicObstacle, LayerNames.AliveStaticObstacle);
        physics.OverlapSphere(character.Transform.WorldPosition, CheckRadius, below, ground);
        return below.Count > 0;
    }

    /// <summary>The fighter stands only on objects that physics moves; they are fixed again after a while.</summary>
    private bool IsOnLooseGround() => below.TrueForAll(static shape => shape.Body is { Motion: Motion.Dynamic });
}
