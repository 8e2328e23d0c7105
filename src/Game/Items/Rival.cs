namespace Farshot.Game.Items;

/// <summary>Somebody else who plays, as lists show him.</summary>
/// <param name="Body">A row of the wardrobe, which has his portrait; he can also be met in person.</param>
public sealed record Rival(string Name, string Body);
