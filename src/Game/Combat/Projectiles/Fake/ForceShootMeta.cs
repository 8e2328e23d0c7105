using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;

namespace Farshot.Game.Combat.Projectiles.Fake;

/// <summary>Test override of a shot's target, independent of the aim: an object, or a part of the target's body.</summary>
public sealed record ForceShootMeta(SceneObject? ForceTargetTransform = null, HumanBone? ForceTarget = null, Vector2 Offset = default);
