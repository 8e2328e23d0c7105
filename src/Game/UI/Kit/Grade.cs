namespace Farshot.Game.UI.Kit;

/// <summary>How precious a card looks. The numbers are those of the items' rarities.</summary>
public enum Grade { Uncommon = 1, Rare = 2, Epic = 3 }
