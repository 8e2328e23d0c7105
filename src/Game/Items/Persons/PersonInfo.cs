using Farshot.Engine.Canvas;

namespace Farshot.Game.Items.Persons;

/// <summary>A rival, as brackets, leagues and rankings show them.</summary>
/// <param name="Id">Never changes: saves refer to a person by the id alone.</param>
/// <param name="Avatar">Null for a person without a portrait.</param>
/// <param name="Body">A row of the wardrobe, for showing the person as a fighter.</param>
public sealed record PersonInfo(int Id, string Name, Picture? Avatar, string Body);
