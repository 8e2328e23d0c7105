/*
 * Turns match events into counts on the shared player level state. Start subscribes the handlers
 * and attaches a hit counter to the player's weapon, keeping each subscription so that Dispose can
 * end them together. Damage and headshots arrive as separate events, each handled on its own, and
 * both read the amount through DamageOf.
 */
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Combat.Projectiles;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.LevelState;
using Farshot.Game.Modes;

namespace Farshot.Game.Match.Flow;

/// <summary>
/// Collects the player's statistics of a match for its result and analytics. Damage also counts for the leagues, headshots for the
/// headshot event.
/// </summary>
public sealed class MatchObserver(EventsManager events, ILeaguesSystem leagues, ILeaguesExperienceHandler experience, IHeadshotEvent headshots,
    LevelStateManager state) : IDisposable
{
    private const string Placement = "Battle"; // source of the points in analytics

    private readonly List<IDisposable> subscriptions = [];

    /// <summary>
    /// Read anew on each access, so counts go to whichever state is current. One must exist before
    /// the first counted event arrives.
    /// </summary>
    private TempPlayerLevelState Counts => state.PlayerLevelState!;

    public void Start(Character player) => subscriptions.AddRange(
    [
        events.Subscribe<DamageMadeEvent>(HandleDamageMade),
        events.Subscribe<CharacterShotEvent>(HandleCharacterShot),
        events.Subscribe<ShotCanceledEvent>(() => Counts.CanceledShots++),
        events.Subscribe<HeadshotMadeEvent>(HandleHeadshotMade),
        new HeldWeapon(player, weapon => weapon.OnProjectileHitDamageableTarget += CountHit, weapon => weapon.OnProjectileHitDamageableTarget -= CountHit),
    ]);

    public void Dispose()
    {
        // Clearing the list afterwards makes a second Dispose harmless and lets Start fill it
        // again.
        foreach (var subscription in subscriptions) subscription.Dispose();
        subscriptions.Clear();
    }

    private void HandleCharacterShot(CharacterShotEvent shot)
    {
        if (shot.IsPlayer) Counts.Shots++;
    }

    private void CountHit(Projectile projectile, IAttributable target) => Counts.Hits++;

    private void HandleDamageMade(DamageMadeEvent hit)
    {
        // Damage without the player's tag, or without a damage amount, is ignored entirely.
        if (!hit.DamageData.ContainAttribute<DynamicsTag, PlayerBelongAttribute>() || DamageOf(hit.DamageData) is not { } damage) return;
        Counts.DamageDealt += damage;
        if (!leagues.IsReadyToBeUnlocked) return;
        experience.AddTemporaryExp(damage);
        experience.AddExp(damage, new(Placement));
    }

    private void HandleHeadshotMade(HeadshotMadeEvent hit)
    {
        if (!hit.IsPlayerMadeHeadshot) return;
        // A headshot without a damage amount still counts as a headshot, with 0 damage.
        var damage = DamageOf(hit.DamageData) ?? 0;
        Counts.Headshots++;
        Counts.LevelHeadshotDamage += damage;
        if (headshots.IsActive) headshots.AddScore(damage, Placement);
    }

    /// <summary>
    /// Null when the data has no damage attribute. The cast cuts off any fraction instead of
    /// rounding.
    /// </summary>
    private static int? DamageOf(DamageData data) => (int?)data.GetAttribute<DynamicsTag, DamageAttribute>()?.Value;
}
