namespace Farshot.Game.Match.Feats;

/// <summary>Where a fighter was struck, as feats tell it.</summary>
public enum DamageBodyPart { None = 0, Head = 1, Eyes = 2, Body = 3, Legs = 4, Arms = 5, Knees = 6, Feet = 7, Heart = 8 }
