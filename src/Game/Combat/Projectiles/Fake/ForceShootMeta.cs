using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>Where a shot shall hit whatever it was aimed at: an object, or a part of the target's body. For trying things out.</summary>
public sealed record ForceShootMeta(SceneObject? ForceTargetTransform = null, HumanBone? ForceTarget = null, Vector2 Offset = default);
