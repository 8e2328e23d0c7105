namespace Farshot.Game.Combat.Movement;

/// <summary>How each side walks between shots.</summary>
public sealed record MovementConfigs(NavMeshMovementConfig Player, NavMeshMovementConfig Enemy);
