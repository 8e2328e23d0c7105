using System.Numerics;

namespace Farshot.Game.UI.Menu.Lobby.Scenery;

/// <summary>Where the player's fighter stands in the lobby's view of an arena, and from which side he is seen.</summary>
/// <param name="EnvironmentScene">The end of the scene's name: levels of one arena share it.</param>
/// <param name="Yaw">Where he looks, towards the eye, in degrees.</param>
public sealed record LevelCharacterPlacement(string EnvironmentScene, Vector3 At, float Yaw);
