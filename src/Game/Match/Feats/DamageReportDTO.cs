using Farshot.Engine;

namespace Farshot.Game.Match.Feats;

/// <summary>Data of a hit on a fighter, as needed by feats.</summary>
/// <param name="CollisionPoint">The point of impact, which moves with the body. Null when unknown.</param>
/// <param name="MovedDistance">The fighter's distance from the start position of the match, in metres.</param>
public sealed record DamageReportDTO(
    Transform? CollisionPoint, int DamageAmount, DamageBodyPart DamageBodyPart, float MovedDistance, bool Stun);
