using Farshot.Engine.Canvas;

namespace Farshot.Game.Items.Persons;

/// <summary>Somebody else who plays, as brackets, leagues and rankings show him.</summary>
/// <param name="Id">His for ever: saves remember a person by it alone.</param>
/// <param name="Avatar">Null for somebody who never chose a portrait.</param>
/// <param name="Body">A row of the wardrobe: he can also be met in person.</param>
public sealed record PersonInfo(int Id, string Name, Picture? Avatar, string Body);
