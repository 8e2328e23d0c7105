namespace Farshot.Game.UI.Effects;

/// <summary>What flies to its counter.</summary>
public enum CurrencyType { Money, Gems }
