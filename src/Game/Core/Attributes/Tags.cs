namespace Farshot.Game.Core.Attributes;

/// <summary>Base of tags, which group attributes. Only the types are used; they are never instantiated.</summary>
public interface ITag;

/// <summary>Authored, constant data: ids, names, pictures, rarity, prices.</summary>
public abstract class StaticsTag : ITag;

/// <summary>Run-time state: amounts, the weapon in hand, the origin of a shot.</summary>
public abstract class DynamicsTag : ITag;

/// <summary>Choices of a figure's look and name beside its equipment.</summary>
public abstract class CustomizationTag : ITag;

/// <summary>Temporary markers: the fighter's turn, a stun, special effects of a weapon.</summary>
public abstract class EffectsTag : ITag;

/// <summary>Characteristics of a fighter: health.</summary>
public abstract class CharacteristicsTag : ITag;
