namespace Farshot.Game.Combat.Characters;

/// <summary>Two fighters who fight each other while the player has a duel of his own.</summary>
public readonly record struct BotPair(Character BotA, Character BotB);
