using Farshot.Engine;
using Farshot.Game.Core.Events;

namespace Farshot.Game.Combat.Characters;

/// <summary>Facial reactions of a duellist to the end of a shot. A struck fighter shows none.</summary>
public sealed class ShotReactions : Component
{
    [Inject] private readonly EventsManager events = null!;

    /// <summary>Whether this is the player's fighter.</summary>
    public required bool IsPlayer { get; set; }

    protected override void OnEnable() => events.Subscribe<CharacterProjectileHitEvent>(Feel);
    protected override void OnDisable() => events.Unsubscribe<CharacterProjectileHitEvent>(Feel);

    private void Feel(CharacterProjectileHitEvent shot)
    {
        if (shot.IsBackgroundMatch || Object.Get<RagdollController>() is { IsDown: true }) return;
        var feeling = (shot.IsPlayer == IsPlayer, shot.IsFighterStruck) switch
        {
            (true, true) => "Joy",
            (true, false) => "Dismay",
            (false, false) => "Surprise", // a near miss
            _ => null,
        };
        if (feeling is not null) Object.Get<AnimationsController>()?.SetTrigger(feeling);
    }
}
