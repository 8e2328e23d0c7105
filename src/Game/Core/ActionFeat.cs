namespace Farshot.Game.Core;

/// <summary>Feats that a player can achieve with a single shot. Saves contain the numbers; prices and icons go by the names.</summary>
public enum ActionFeat
{
    None = 0,
    Shooter = 1,
    FirstBlood = 2,
    Crippled = 3,
    FeetHit = 4,
    RevengeHit = 5,
    ThrowDown = 6,
    AngelKiller = 7,
    Stun = 8,
    Headshot = 9,
    KneeHit = 10,
    PrecisionStrike = 11,
    DamageDealer = 12,
    Pinhead = 13,
    HeartBreaker = 14,
    Sidewinder = 15,
    Underdog = 16,
    Berserk = 17,
    Survivor = 18,
    FlawlessKill = 19,
    DoubleHeadshot = 20,
    Assassination = 21,
    Bullseye = 22,
    SkullCrusher = 23,
    Pusher = 24,
    EyeCandy = 25,
    Marksman = 26,
}

/// <summary>Rarity of a feat, which determines how it is celebrated.</summary>
public enum ActionEpicLevel { Cool = 0, Great = 1, Epic = 2 }
