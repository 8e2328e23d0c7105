namespace Farshot.Game.Combat.Movement;

/// <summary>Walking settings of both sides.</summary>
public sealed record MovementConfigs(NavMeshMovementConfig Player, NavMeshMovementConfig Enemy);
