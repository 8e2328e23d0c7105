namespace Farshot.Game.Match.Feats;

/// <summary>Body parts as distinguished by feats.</summary>
public enum DamageBodyPart { None = 0, Head = 1, Eyes = 2, Body = 3, Legs = 4, Arms = 5, Knees = 6, Feet = 7, Heart = 8 }
