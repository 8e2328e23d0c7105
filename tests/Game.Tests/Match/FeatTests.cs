using System.Numerics;
using Farshot.Engine;
using Farshot.Engine.Animation;
using Farshot.Engine.Assets;
using Farshot.Engine.Physics;
using Farshot.Game.Combat.Characters;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Texts;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Feats.Prices;
using Farshot.Game.Tests.Combat;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Match;

public sealed class FeatTests : IDisposable
{
    private readonly Duel duel = new();
    private readonly List<string> told = [];

    public FeatTests()
    {
        foreach (var fighter in new Character[] { duel.Player, duel.Enemy })
            fighter.GetAttribute<CharacteristicsTag, HealthAttribute>()!.SetMaxValue(1000);
        duel.Game.Step(3);
        Feats.OnActionsCompleted += feats => told.Add(string.Join(" ", feats.Select(static feat => feat.ActionFeatName)));
        duel.Game.Loop.Enter(Feats.StartLevel);
    }

    private ActionFeatsController Feats => duel.Game.Get<ActionFeatsController>();

    public void Dispose() => duel.Dispose();

    [Theory]
    [InlineData(HumanBone.LeftLowerLeg, 0, 0.01, 0, "KneeHit")]
    [InlineData(HumanBone.RightLowerLeg, 0, 0.35, 0.1, "FeetHit")]
    [InlineData(HumanBone.LeftLowerLeg, 0, 0.2, 0, "Crippled")]
    [InlineData(HumanBone.Chest, -0.07, 0.17, 0, "HeartBreaker")]
    [InlineData(HumanBone.Chest, 0.1, 0.05, 0, "")]
    [InlineData(HumanBone.Head, 0, 0.205, 0, "Bullseye Pinhead")]
    [InlineData(HumanBone.Head, 0, 0.33, 0, "Pinhead")]
    public void Shot_statistics_depend_on_what_was_hit(HumanBone limb, double x, double y, double z, string feats)
    {
        var bone = duel.Enemy.Components.GetBodyPart(limb)!.Transform;
        var target = bone.ToWorldPoint(new((float)x, (float)y, (float)z));
        duel.Game.Loop.Enter(() => Strike(target + duel.Enemy.Transform.Forward * 2, target));
        Assert.Equal(feats, string.Join(" ", told));
        Assert.Empty(duel.Game.Errors);
    }

    [Fact]
    public void Missed_shot_ends_the_streak()
    {
        var statistics = Feats.Model.MatchStatistics!;
        duel.Game.Loop.Enter(() => Strike(duel.Enemy.Transform.WorldPosition + new Vector3(0.1f, 1.05f, -2), duel.Enemy.Transform.WorldPosition
            + new Vector3(0.1f, 1.05f, 0)));
        Assert.Equal((1, 1), (statistics.HitsStreak, statistics.ShotsFired));
        SceneObject up = new("Up");
        duel.Scene.Children.Add(up);
        up.Transform.Position = new(0, 3, 0);
        up.Transform.Rotation = Turn.ByAngles(-80, 90);
        duel.Game.Loop.Enter(() => duel.PlayerController.Weapon!.Shoot(25, default, up.Transform));
        duel.Game.Step(300);
        Assert.Equal((0, 2), (statistics.HitsStreak, statistics.ShotsFired));
    }

    [Fact]
    public void Hits_after_the_payment_earn_no_money()
    {
        var knee = duel.Enemy.Components.GetBodyPart(HumanBone.LeftLowerLeg)!.Transform.ToWorldPoint(new(0, 0.01f, 0));
        duel.Game.Loop.Enter(() => Strike(knee + duel.Enemy.Transform.Forward * 2, knee));
        duel.Game.Step(600);
        var paid = Feats.Model.TotalFeatReward;
        duel.Game.Loop.Enter(() =>
        {
            Feats.EndLevel();
            Strike(knee + duel.Enemy.Transform.Forward * 2, knee);
        });
        Assert.True(paid > 0);
        Assert.Equal(paid, Feats.Model.TotalFeatReward);
    }

    [Fact]
    public void Every_feat_has_a_name_an_icon_and_a_price()
    {
        var served = JObject.Parse(File.ReadAllText(AssetFolder.PathOf("settings/ActionsConfigStorage.json")));
        var prices = served["ConfigId0"]!["Actions"]!.Select(static row => (string)row["ActionName"]!).ToHashSet();
        var texts = duel.Game.Get<Localization>();
        Assert.All(duel.Game.Get<ActionFeatsHolder>().ActionFeats, feat =>
        {
            Assert.All([feat.ActionFeatName.NameKey!, feat.ActionFeatName.InstructionKey!], key => Assert.True(texts.KeyExist(key), key));
            Assert.NotNull(feat.Icon);
            Assert.Contains($"{feat.ActionFeatName}", prices);
        });
    }

    private void Strike(Vector3 from, Vector3 to, float damage = 10)
    {
        var hit = duel.Game.Get<ProjectileSweep>().Cast(from, to, 1u << duel.Enemy.Object.Layer);
        hit!.Value.Object.Require<DamageReceiver>().ReceiveDamage(new(damage, isPlayers: true));
    }
}
