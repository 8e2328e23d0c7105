namespace Farshot.Game.Core.Attributes;

/// <summary>Names a group of attributes. A tag is a type and nothing else; it is never instantiated.</summary>
public interface ITag;

/// <summary>What was authored and stays: identifiers, names, pictures, rarity, prices.</summary>
public abstract class StaticsTag : ITag;

/// <summary>What is set while the game runs: amounts, the weapon in hand, the shot's origin.</summary>
public abstract class DynamicsTag : ITag;

/// <summary>Markers that come and go: whose turn it is, who is stunned, what a weapon can do besides hurting.</summary>
public abstract class EffectsTag : ITag;

/// <summary>What a fighter can take: health.</summary>
public abstract class CharacteristicsTag : ITag;
