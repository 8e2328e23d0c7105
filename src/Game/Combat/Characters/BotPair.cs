namespace Farshot.Game.Combat.Characters;

/// <summary>Two fighters of a background duel, which runs during the player's own.</summary>
public readonly record struct BotPair(Character BotA, Character BotB);
