using Farshot.Game.Core;
using Farshot.Game.Match.Feats;
using Xunit;

namespace Farshot.Game.Tests.Match;

public class FeatConditionTests
{
    [Theory]
    [InlineData(DamageBodyPart.None, false, false)]
    [InlineData(DamageBodyPart.Head, true, false)]
    [InlineData(DamageBodyPart.Legs, false, true)]
    public void Struck_part_of_the_player_is_a_condition(DamageBodyPart part, bool isIncluded, bool isExcepted)
    {
        ActionGameStatistics match = new();
        if (part is not DamageBodyPart.None) match.HandlePlayerDamage(new(null, 40, part, 0, false), 60);
        LastPlayerHitPartRequirement condition = new(DamageBodyPart.Head, DamageBodyPart.Eyes);
        Assert.Equal((isIncluded, isExcepted), (condition.IsFulfilled(match), (condition with { ExceptSpecified = true }).IsFulfilled(match)));
    }

    /// <summary>The feats after the last of some shots. "miss" is a miss, "ouch" a hit by the opponent, and "!" ends the match.</summary>
    [Theory]
    [InlineData("Body", "FirstBlood")]
    [InlineData("miss Body", "FirstBlood")]
    [InlineData("Angel Head", "Pinhead")]
    [InlineData("Body Arms", "Shooter")]
    [InlineData("Body miss Arms", "")]
    [InlineData("Body Arms miss", "")]
    [InlineData("Body Arms Body", "PrecisionStrike Sidewinder")]
    [InlineData("Body Arms Body miss", "")]
    [InlineData("Body miss Body miss Body", "Sidewinder")]
    [InlineData("Head", "FirstBlood Headshot Pinhead")]
    [InlineData("Head Eyes", "Bullseye DoubleHeadshot Shooter")]
    [InlineData("Head Head Head", "PrecisionStrike Sidewinder SkullCrusher")]
    [InlineData("Head Body Head", "Pinhead PrecisionStrike Sidewinder")]
    [InlineData("Body Angel", "AngelKiller")]
    [InlineData("ouch Body", "Underdog")]
    [InlineData("ouch miss", "")]
    [InlineData("ouch Body Body", "Berserk Shooter")]
    [InlineData("ouch Body Body Body", "PrecisionStrike")]
    [InlineData("Body!", "Assassination DamageDealer FirstBlood FlawlessKill")]
    [InlineData("miss Heart!", "DamageDealer FirstBlood FlawlessKill HeartBreaker")]
    [InlineData("ouch Body ouch Arms!", "Berserk DamageDealer Shooter Survivor")]
    public void Feats_are_detected_from_shots(string shots, string feats)
    {
        ActionFeatsHolder catalogue = new();
        ActionGameStatistics match = new();
        List<ActionFeatData> earned = [];
        var (player, enemy) = (100f, 100f);
        foreach (var shot in shots.Split(' '))
        {
            earned.Clear();
            if (shot == "ouch")
            {
                match.HandlePlayerDamage(new(null, 40, DamageBodyPart.Body, 0, false), player = player == 100 ? 28 : 12);
                continue;
            }
            if (shot == "miss") match.HandlePlayerMiss();
            else if (shot == "Angel") match.HandleHitHittableObject(shot);
            else match.HandleEnemyDamage(new(null, 10, Enum.Parse<DamageBodyPart>(shot.TrimEnd('!')), 0, false), enemy = shot.EndsWith('!')
                ? 0 : enemy - 10);
            earned.AddRange(catalogue.ActionFeats.Where(feat => feat.ActionFeatName is not (ActionFeat.RevengeHit or ActionFeat.ThrowDown
                or ActionFeat.Pusher) && feat.IsRequirementMet(match)));
            match.SampleMultiFeats(earned, [.. earned.Select(static _ => 1)]);
        }
        Assert.Equal(feats, string.Join(" ", earned.Select(static feat => $"{feat.ActionFeatName}").Order()));
    }
}
