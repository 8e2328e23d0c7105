using System.Runtime.CompilerServices;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Storage;
using Farshot.Game.App.Quality;
using Farshot.Game.Combat;
using Farshot.Game.Combat.Aiming;
using Farshot.Game.Combat.Opponent;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Features.Leagues.Config;
using Farshot.Game.Features.QuickUpgrade;
using Farshot.Game.Features.Survival.Config;
using Farshot.Game.Items.Economy;
using Farshot.Game.Items.Progression;
using Farshot.Game.Match.Difficulty;
using Farshot.Game.Match.Hud;
using Farshot.Game.Menu.Config;
using Farshot.Game.Shop.Popups;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Config;

public sealed class RemoteConfigTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("settings-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private sealed record WindConfig : BaseRemoteConfig
    {
        public int Strength { get; init; } = 3;
        public int Gusts { get; init; } = 1;
    }

    private sealed record BowConfig : JsonRemoteConfig
    {
        public override string BuiltInJsonText => "{power:10,arrows:[1,2]}";
        public override string MinVersion => "0.55.0.0";

        public int Power { get; init; }
        public int[] Arrows { get; init; } = [];
    }

    private void Serve(string name, string text, string below = "")
    {
        Directory.CreateDirectory(Path.Combine(folder, below));
        File.WriteAllText(Path.Combine(folder, below, name + ".json"), text);
    }

    [Fact]
    public void Later_settings_folder_overrides_the_earlier_one_per_file()
    {
        Serve("WindConfig", "{\"IsEnabled\":true,\"Strength\":5}");
        Assert.Equal(5, new RemoteConfigsManager(new(folder)).Get<WindConfig>().Strength);
        Serve("WindConfig", "{\"Strength\":8}", "mine");
        var wind = new RemoteConfigsManager(new(folder, Path.Combine(folder, "mine"))).Get<WindConfig>();
        Assert.Equal((false, 8, 1), (wind.IsEnabled, wind.Strength, wind.Gusts));
    }

    [Theory]
    [InlineData("", 10)]
    [InlineData("{Version:'0.62.0.0',JsonText:'{power:20}'}", 20)]
    [InlineData("{Version:'0.55.0.0',JsonText:{power:20,arrows:null}}", 20)]
    [InlineData("{Version:'0.50.0.3',JsonText:{power:20}}", 10)]
    [InlineData("{Version:'0.62.0.0',JsonText:{power:'strong'}}", 10)]
    [InlineData("{Version:'0.62.0.0',JsonText:'{power'}", 10)]
    [InlineData("{Version:'0.62.0.0',IsEnabled:'maybe',JsonText:{power:20}}", 10)]
    [InlineData("no settings at all", 10)]
    public void Newer_settings_text_counts_and_an_invalid_one_is_ignored(string served, int power)
    {
        if (served.Length > 0) Serve("BowConfig", served);
        HeadlessGame game = new();
        game.Loop.Enter(() =>
        {
            var bow = new RemoteConfigsManager(new(folder)).Get<BowConfig>();
            Assert.Equal(power, bow.Power);
            Assert.NotNull(bow.Arrows);
        });
        Assert.Equal(served.Contains("strong") || served.Contains("maybe") || served.EndsWith("{power'}") || served.StartsWith("no"), game.Errors.Count > 0);
    }

    [Theory]
    [InlineData("0.54.0.0", 10)]
    [InlineData("0.55.0.0", 10)]
    [InlineData("0.56.0.0", 30)]
    public void Local_copy_of_settings_counts_when_it_is_the_newest(string version, int power)
    {
        Serve("BowConfig", $"{{Version:'{version}',JsonText:{{power:30}}}}", "Configs");
        Serve("BowConfig", "{Version:'0.50.0.0',JsonText:{power:20}}");
        Assert.Equal(power, new RemoteConfigsManager(new(folder)).Get<BowConfig>().Power);
    }

    [Fact]
    public void Shipped_settings_match_the_built_in_defaults()
    {
        foreach (JsonRemoteConfig build in new JsonRemoteConfig[] { new QuickUpgradeConfig(), new LevelProgressionPowerConfig() })
        {
            var copy = JObject.Parse(File.ReadAllText(AssetFolder.PathOf($"settings/Configs/{build.GetType().Name}.json")));
            Assert.Equal(build.MinVersion, (string?)copy["Version"]);
            Assert.Equal(JObject.Parse(build.BuiltInJsonText), copy["JsonText"], JToken.EqualityComparer);
        }
    }

    [Fact]
    public void Curve_in_settings_can_be_exported_and_imported()
    {
        AnimationCurveJsonConverter converter = new();
        Curve curve = new(new Curve.Key(0, 1, 2, 3) { WeightIn = 0.2f, Weighted = CurveWeights.In }, new Curve.Key(1, 5)) { Before = CurveEnd.Repeat, After = CurveEnd.Mirror };
        var copy = JsonConvert.DeserializeObject<Curve>(JsonConvert.SerializeObject(curve, converter), converter)!;
        Assert.Equal(curve.Keys, copy.Keys);
        Assert.Equal((curve.Before, curve.After), (copy.Before, copy.After));
    }

    [Fact]
    public void Settings_file_with_an_invalid_field_is_ignored()
    {
        Serve("WindConfig", "{IsEnabled:true,Strength:5,Gusts:'many'}");
        using HeadlessGame game = new();
        game.Loop.Enter(() => Assert.Equal(3, new RemoteConfigsManager(new(folder)).Get<WindConfig>().Strength));
        Assert.Contains("WindConfig.json", Assert.Single(game.Errors));
    }

    [Fact]
    public void Served_field_that_no_class_reads_is_logged()
    {
        Serve("WindConfig", "{Strength:5,Storms:2}");
        Serve("FtueLobbyRemoteConfig", "{IsEnabled:true,LockedMessageDuration:3,InventoryPanelGap:10,InventoryTilt:4}");
        Serve("QualityTierSettingsRemoteConfig", "{Version:'9.0.0.0',JsonText:{A:{'1':{A:50,N:1},'2':{A:40,N:2}}}}");
        using HeadlessGame game = new();
        game.Loop.Enter(() =>
        {
            RemoteConfigsManager configs = new(new(folder));
            Assert.Equal((5, 3), (configs.Get<WindConfig>().Strength, configs.Get<LockedButtonMessageRemoteConfig>().MessageDuration));
            Assert.Equal(50, configs.Get<QualityTierSettingsRemoteConfig>().Tiers[QualityProfile.Tier1].ShadowDistance);
        });
        Assert.Collection(game.Lines.Where(static line => line.Contains("no effect")),
            static line => Assert.EndsWith(": Storms", line), static line => Assert.EndsWith(": InventoryTilt", line),
            static line => Assert.EndsWith(": A.N", line));
    }

    [Fact]
    public void Every_shipped_settings_file_is_read_without_errors()
    {
        var files = Directory.GetFiles(AssetFolder.PathOf("settings"), "*.json", SearchOption.AllDirectories).Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var types = typeof(RemoteConfigsManager).Assembly.GetTypes().Where(type => files.Contains(type.Name) || type.IsSubclassOf(typeof(JsonRemoteConfig)));
        var get = typeof(RemoteConfigsManager).GetMethod(nameof(RemoteConfigsManager.Get))!;
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Loop.Enter(() =>
        {
            foreach (var type in types) get.MakeGenericMethod(type).Invoke(game.Get<RemoteConfigsManager>(), []);
        });
        Assert.DoesNotContain(game.Lines, static line => line.Contains("no effect"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Partly_served_settings_keep_the_built_in_values_for_the_rest()
    {
        Serve("PopUpOffersRemoteConfig", "{Version:'9.0.0.0',JsonText:{B:1}}");
        Serve("SurvivalScheduleConfigStorage", "{ConfigId0:{DurationSec:600}}");
        Serve("SurvivalShopConfigStorage", "{ConfigId0:{Setups:[{CaseId:'SrvCase1',KeyPrice:5}]}}");
        Serve("QualityTierSettingsRemoteConfig", "{Version:'9.0.0.0',JsonText:{A:{'1':{H:300,K:false}}}}");
        RemoteConfigsManager configs = new(new(folder));
        var offers = configs.Get<PopUpOffersRemoteConfig>();
        Assert.Equal((1, 5, 2), (offers.DisplayCap, offers.GlobalWinThresholds.Count, offers.GlobalAdsShownThresholds.Count));
        var schedule = configs.Get<SurvivalScheduleConfigStorage>().GetVariation(0);
        Assert.Equal((600, 216_000), (schedule.DurationSec, schedule.DelayBetweenIterationsMax));
        Assert.Equal(5, Assert.Single(configs.Get<SurvivalShopConfigStorage>().GetVariation(0).Setups).KeyPrice); // a list is replaced as a whole
        var quality = configs.Get<QualityTierSettingsRemoteConfig>().Tiers[QualityProfile.Tier1];
        Assert.Equal((1024, false), (quality.ShadowmapResolution, quality.SoftShadows)); // no shadow map has 300 pixels
    }

    [Fact]
    public void Served_numbers_that_would_freeze_the_game_are_rejected_and_logged()
    {
        Refuse<GameplayRemoteConfig>("{ArrowFlyTimeScale:0}", nameof(GameplayRemoteConfig.ArrowFlyTimeScale), static duel => duel.ArrowFlyTimeScale);
        Refuse<GameplayRemoteConfig>("{ArrowFlyTimeScale:1e9}", nameof(GameplayRemoteConfig.ArrowFlyTimeScale), static duel => duel.ArrowFlyTimeScale);
        Refuse<GlobalItemConfig>("{Version:'9.0.0.0',JsonText:{B:[1,0]}}", nameof(GlobalItemConfig.StarScalingMultiplier), static stars => stars.StarScalingMultiplier[1]);
        Refuse<NewEconomyOffersRemoteConfig>("{Version:'9.0.0.0',JsonText:{A:[{A:'money_rv',_R:[]}]}}", "money_rv", static store => store.OfferRewards.Count);
        Refuse<LeaguesRemoteConfig>("{BaseLeagueExperience:-5}", nameof(LeaguesRemoteConfig.BaseLeagueExperience), static league => league.BaseLeagueExperience);
        Refuse<LeaguesRemoteConfig>("{LeagueXpMultiplier:-2}", nameof(LeaguesRemoteConfig.LeagueXpMultiplier), static league => league.LeagueXpMultiplier);

        void Refuse<T>(string served, string named, Func<T, float> read) where T : class, new()
        {
            Serve(typeof(T).Name, served);
            using HeadlessGame game = new();
            game.Loop.Enter(() => Assert.Equal(read(new()), read(new RemoteConfigsManager(new(folder)).Get<T>())));
            Assert.Contains(named, Assert.Single(game.Errors));
        }
    }

    /// <summary>One file can contain many settings; a setting's own file takes precedence, unless the larger one is served in a later folder.</summary>
    [Fact]
    public void Settings_can_be_served_as_fields_of_a_larger_item()
    {
        Serve("FtueGameplayRemoteConfig", "{IsEnabled:true,DamageNumbersFontSize:9,DamageNumbersCriticalFontSize:10,MoneyFlyDuration:2}");
        RemoteConfigsManager configs = new(new(folder));
        var numbers = configs.Get<HitDamageNumbersRemoteConfig>();
        Assert.Equal((true, 9, 10, 1.7f), (numbers.IsEnabled, numbers.FontSize, numbers.CriticalFontSize, numbers.Duration));
        Assert.Equal((true, 2), (configs.Get<HideBattlePowerRemoteConfig>().IsEnabled, configs.Get<ActionRewardMoneyFlyRemoteConfig>().FlyDuration));
        Serve("HideBattlePowerRemoteConfig", "{IsEnabled:false}");
        Assert.False(new RemoteConfigsManager(new(folder)).Get<HideBattlePowerRemoteConfig>().IsEnabled);

        var later = Path.Combine(folder, "later");
        Serve("FtueGameplayRemoteConfig", "{IsEnabled:true,DamageNumbersCriticalFontSize:20}", later);
        configs = new(new(folder, later));
        Assert.True(configs.Get<HideBattlePowerRemoteConfig>().IsEnabled);
        Assert.Equal((3, 20), (configs.Get<HitDamageNumbersRemoteConfig>().FontSize, configs.Get<HitDamageNumbersRemoteConfig>().CriticalFontSize));
    }

    [Fact]
    public void Hit_shows_its_number_once_until_rising_numbers_are_served()
    {
        var delivered = AssetFolder.PathOf("settings");
        Assert.False(new RemoteConfigsManager(new(delivered)).Get<HitDamageNumbersRemoteConfig>().IsEnabled);
        Serve("FtueGameplayRemoteConfig", "{IsEnabled:true}");
        Assert.True(new RemoteConfigsManager(new(delivered, folder)).Get<HitDamageNumbersRemoteConfig>().IsEnabled);
    }

    /// <summary>Three items have their switch beside the text; it is off when it is not served.</summary>
    [Theory]
    [InlineData("{Version:'9.0.0.0',JsonText:{IsEnabled:true}}", true, false)]
    [InlineData("{Version:'9.0.0.0',IsEnabled:true,JsonText:{}}", false, true)]
    public void Switch_of_versioned_settings_is_part_of_their_text(string served, bool isDifficultyOn, bool isAimLineOn)
    {
        Serve(nameof(LevelDifficultyConfig), served);
        Serve(nameof(AimingRemoteConfig), served);
        using HeadlessGame game = new();
        game.Loop.Enter(() =>
        {
            RemoteConfigsManager configs = new(new(folder));
            Assert.Equal((isDifficultyOn, isAimLineOn), (configs.Get<LevelDifficultyConfig>().IsEnabled, configs.Get<AimingRemoteConfig>().IsEnabled));
        });
        Assert.Equal(!isDifficultyOn, game.Lines.Any(static line => line.Contains("no effect: IsEnabled"))); // the ignored switch is reported
    }

    [Fact]
    public void Settings_classes_have_no_setters()
    {
        var changeable =
            from type in typeof(BaseRemoteConfig).Assembly.GetTypes()
            where type.IsAssignableTo(typeof(BaseRemoteConfig)) || type.Name.EndsWith("RemoteConfig")
            from property in type.GetProperties()
            where property.SetMethod is { IsPublic: true } set && !set.ReturnParameter.GetRequiredCustomModifiers().Contains(typeof(IsExternalInit))
            select $"{type.Name}.{property.Name}";
        Assert.Empty(changeable);
    }

    private sealed class ArcheryConfigs(RemoteConfigsManager configs, Preferences preferences) : AbstractConfigsProvider(configs, preferences)
    {
        public override IReadOnlyList<DebugCopy> DebugCopies { get; } = [new DebugCopy<WindConfig>("Debug_Wind")];
        protected override string DebugKey => "Debug_Archery";
    }

    [Fact]
    public void Debug_copies_of_settings_are_kept_until_the_next_start()
    {
        Serve("WindConfig", "{Strength:5}");
        DataFolder data = new(Path.Combine(folder, "data"));
        var archery = Start();
        archery.DebugMode = true;
        Assert.True(archery.DebugCopies[0].TryImport("{Strength:9}"));
        archery.SaveDebugConfigs();
        archery = Start();
        Assert.Equal(9, archery.ProvideRemoteConfigOrDefault<WindConfig>().Strength);
        Assert.Equal(10, archery.ProvideRemoteConfigOrDefault<BowConfig>().Power);
        archery.DebugMode = false;
        Assert.Equal(5, archery.ProvideRemoteConfigOrDefault<WindConfig>().Strength);

        ArcheryConfigs Start() => new(new(new(folder)), new(data));
    }

    [Fact]
    public void Broken_settings_file_is_logged_once_at_the_start()
    {
        Serve("WindConfig", "{Strength:");
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(folder)));
        Assert.Contains("WindConfig.json", Assert.Single(game.Errors));
        game.Loop.Enter(() => Assert.Equal(3, game.Get<RemoteConfigsManager>().Get<WindConfig>().Strength));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Unknown_settings_file_is_logged_at_the_start()
    {
        foreach (var known in new[] { "GameRemoteConfig", "FtueGameplayRemoteConfig", "LeaguesRemoteConfig" }) Serve(known, "{}");
        Serve("LeagueRemoteConfig", "{}");
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(folder)));
        Assert.Contains("LeagueRemoteConfig.json", Assert.Single(game.Lines, static line => line.Contains("no effect")));
    }

    private sealed record Prizes(SerializableKeyValuePair<string, int>[] List);

    private sealed class PrizesStorage : RemoteConfigsStorage<Prizes>
    {
        protected override string FallbackConfig => "{List:[{K:'Gems',V:1}]}";
    }

    [Theory]
    [InlineData("{}", 1, 1, false)]
    [InlineData("{ConfigId0:'{List:[{K:\"Gems\",V:5}]}',ConfigId1:{List:[{K:'Gems',V:9}]}}", 0, 5, false)]
    [InlineData("{ConfigId0:'{List:[{K:\"Gems\",V:5}]}',ConfigId1:{List:[{K:'Gems',V:9}]}}", 1, 9, false)]
    [InlineData("{ConfigId0:'{List:[{K:\"Gems\",V:5}]}'}", 2, 1, true)]
    [InlineData("{ConfigId0:'{List:[{K:\"Gems\",V:5}]}'}", -1, 1, true)]
    [InlineData("{ConfigId0:'{List'}", 0, 1, true)]
    [InlineData("{ConfigId0:{List:''}}", 0, 1, true)]
    [InlineData("{ConfigId0:{List:['']}}", 0, 1, true)]
    public void Selected_variant_of_served_settings_is_used_or_else_the_built_in_one(string served, int index, int gems, bool isFault)
    {
        Serve("PrizesStorage", served);
        using HeadlessGame game = new();
        game.Loop.Enter(() =>
        {
            var prize = Assert.Single(new RemoteConfigsManager(new(folder)).Get<PrizesStorage>().GetVariation(index).List);
            Assert.Equal(("Gems", gems), (prize.Key, prize.Value));
        });
        Assert.Equal(isFault, game.Errors.Count > 0);
    }
}
