using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>What feats are called.</summary>
public static class FeatTexts
{
    /// <summary>Where the key of a name is not spelled like the feat.</summary>
    private static readonly Dictionary<ActionFeat, string> Spellings = new()
    {
        [ActionFeat.FirstBlood] = "First Blood",
        [ActionFeat.FeetHit] = "Feet Hit",
        [ActionFeat.ThrowDown] = "Throwdown",
        [ActionFeat.AngelKiller] = "Angelkiller",
        [ActionFeat.KneeHit] = "Knee-hit",
        [ActionFeat.HeartBreaker] = "Heartbreaker",
        [ActionFeat.Berserk] = "Berserker",
        [ActionFeat.FlawlessKill] = "Flawless kill",
        [ActionFeat.Assassination] = "Assasination",
        [ActionFeat.Bullseye] = "BullsEye",
    };

    extension(ActionFeat feat)
    {
        /// <summary>The key of the feat's name; null for the few that have none.</summary>
        public string? NameKey => feat switch
        {
            ActionFeat.None or ActionFeat.Headshot or ActionFeat.Sidewinder => null,
            ActionFeat.KneeHit or ActionFeat.FlawlessKill => $"AT.{Spellings[feat]}.Description ", // these keys end so
            _ => $"AT.{Spellings.GetValueOrDefault(feat, $"{feat}")}.Description",
        };
    }
}
