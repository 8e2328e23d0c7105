using Farshot.Engine;

namespace Farshot.Game.Match.Feats;

/// <summary>What a hit did to a fighter, as far as feats care.</summary>
/// <param name="CollisionPoint">Where the projectile struck; it stays on the body as that moves. Null when nobody knows.</param>
/// <param name="MovedDistance">How far the fighter now is from where the match began for him, in metres.</param>
public sealed record DamageReportDTO(
    Transform? CollisionPoint, int DamageAmount, DamageBodyPart DamageBodyPart, bool IsCritical, float MovedDistance, bool Stun);
