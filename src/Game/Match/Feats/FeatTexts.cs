using Farshot.Game.Core;

namespace Farshot.Game.Match.Feats;

/// <summary>Localization keys of the feats.</summary>
public static class FeatTexts
{
    /// <summary>Feats whose key is spelled differently from the enum name.</summary>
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
        /// <summary>The key of the feat's name.</summary>
        public string NameKey => feat switch
        {
            ActionFeat.KneeHit or ActionFeat.FlawlessKill => $"AT.{Spellings[feat]}.Description ", // these keys end with a space
            _ => $"AT.{Spellings.GetValueOrDefault(feat, $"{feat}")}.Description",
        };

        /// <summary>The key of a sentence that says how the feat is earned.</summary>
        public string InstructionKey => $"AT.How.{feat}";
    }
}
