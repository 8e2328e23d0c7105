using Farshot.Engine;
using Farshot.Game.App.Quality;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core.Scheduling;
using Xunit;

namespace Farshot.Game.Tests.App;

public sealed class QualityTests : IDisposable
{
    private readonly string settings = Directory.CreateTempSubdirectory("settings-").FullName;

    public void Dispose() => Directory.Delete(settings, recursive: true);

    private HeadlessGame Start(bool isAdaptive = true, string softwareTiers = "{}")
    {
        File.WriteAllText(Path.Combine(settings, "QualityTierRemoteConfig.json"),
            $"{{IsEnabled:true,Tier:3,AdaptiveEnabled:{(isAdaptive ? "true" : "false")},AdaptiveCooldownSessions:1,OutOfMatchFpsCapEnabled:true,SoftwareTiers:{softwareTiers}}}");
        File.WriteAllText(Path.Combine(settings, "QualityTierSettingsRemoteConfig.json"), """
            {Version:'1.0.0.0',JsonText:{A:{
                '1':{A:13,H:1024,M:1,P:60,Z:25},'2':{A:13,H:1024,M:1,P:60,Z:25,AA:50},'3':{A:13,H:512,M:0.8,P:60,Z:25,AA:50},'4':{A:0,H:256,M:0.7,P:60,Z:-1,AA:50}}}}
            """);
        HeadlessGame game = new();
        game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(settings)));
        return game;
    }

    [Theory]
    [InlineData("24", "Tier4")]
    [InlineData("30", "Tier3")]
    [InlineData("60", "Tier2")]
    [InlineData("1", "Tier4")]
    [InlineData("24 24", "Tier4")] // the match after a change does not count
    [InlineData("24 24 60", "Tier3")]
    [InlineData("24 24 20", "Tier4")] // there is no cheaper tier in this table
    public void Quality_follows_the_frame_rate_of_matches(string matches, string tier)
    {
        using var game = Start();
        foreach (var fps in matches.Split(' ')) PlayMatch(game, double.Parse(fps, System.Globalization.CultureInfo.InvariantCulture));
        Assert.Equal(tier, game.Host.Stage.Quality.Name);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Measurement_waits_until_its_tier_is_served_again()
    {
        using var game = Start();
        var configs = game.Get<RemoteConfigsManager>();
        var tiers = configs.Get<QualityTierSettingsRemoteConfig>().Tiers;
        Serve(tiers.Where(static tier => tier.Key is not QualityProfile.Tier3).ToDictionary());
        PlayMatch(game, 24);
        Assert.Equal("Tier3", game.Host.Stage.Quality.Name);
        Serve(tiers);
        game.Loop.Enter(() =>
        {
            game.Get<GameStateManager>().SetState(GameState.Match);
            game.Get<GameStateManager>().SetState(GameState.MainMenu);
        });
        Assert.Equal("Tier4", game.Host.Stage.Quality.Name);

        void Serve(IReadOnlyDictionary<QualityProfile, QualityTierValues> served) => configs.Change<QualityTierSettingsRemoteConfig>(config => config with { Tiers = served });
    }

    [Theory]
    [InlineData(false, "Tier1")]
    [InlineData(true, "Tier2")]
    public void Software_rendering_never_gets_the_highest_tier(bool isSoftwareRendered, string tier)
    {
        using var game = Start();
        game.Host.Stage.IsSoftwareRendered = isSoftwareRendered;
        for (var match = 0; match < 3; match++) PlayMatch(game, 60);
        Assert.Equal(tier, game.Host.Stage.Quality.Name);
        game.Host.Stage.IsSoftwareRendered = true; // the window is opened after a tier was chosen
        Assert.Equal("Tier2", game.Host.Stage.Quality.Name);
    }

    [Theory]
    [InlineData(true, "{'2000':5,'1000':4}", "Tier4")]
    [InlineData(true, "{'0':4}", "Tier3")] // this machine has more processors
    [InlineData(false, "{'1000':4}", "Tier3")]
    public void Few_processors_without_a_graphics_card_begin_with_a_lower_tier(bool isSoftwareRendered, string served, string tier)
    {
        using var game = Start(softwareTiers: served);
        game.Host.Stage.IsSoftwareRendered = isSoftwareRendered;
        Assert.Equal(tier, game.Host.Stage.Quality.Name);
    }

    [Fact] // the window is opened after the services have started
    public void First_frame_uses_the_quality_for_the_renderer()
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Host.Stage.IsSoftwareRendered = true;
        Assert.True(game.Host.Stage.Quality.CachesScenery);
    }

    [Fact]
    public void Lower_resolution_does_not_raise_the_quality_tier()
    {
        using var game = Start();
        var resolution = game.Host.Stage.Resolution;
        while (resolution.Scale > 0.5f) resolution.Count(0.06, 60);
        PlayMatch(game, 60);
        Assert.Equal("Tier3", game.Host.Stage.Quality.Name);
    }

    [Fact]
    public void Slow_display_does_not_lower_the_quality_tier()
    {
        using var game = Start();
        game.Host.Stage.DisplayRate = 24;
        PlayMatch(game, 24);
        Assert.Equal("Tier2", game.Host.Stage.Quality.Name);
    }

    [Theory]
    [InlineData(1, false)] // unknown
    [InlineData(59, false)]
    [InlineData(60, false)]
    [InlineData(75, true)]
    public void Vertical_sync_alone_sets_the_pace_unless_the_display_is_too_fast(int hertz, bool isLimited)
    {
        using HeadlessGame game = new();
        game.Host.Stage.DisplayRate = hertz;
        Assert.Equal(isLimited, game.Host.Stage.FrameLimit == game.Host.Stage.Quality.FramesPerSecond);
    }

    [Theory]
    [InlineData(960, false)]
    [InlineData(960, true)]
    [InlineData(1920, false)]
    public void Each_tier_draws_clearly_fewer_pixels_than_the_one_before(int height, bool isSoftwareRendered)
    {
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install);
        game.Host.Stage.IsSoftwareRendered = isSoftwareRendered;
        var pixels = new[] { QualityProfile.Tier2, QualityProfile.Tier3, QualityProfile.Tier4, QualityProfile.Tier5 }.Select(tier =>
        {
            game.Loop.Enter(() => game.Get<QualityManager>().ForceProfile(tier));
            return MathF.Pow(game.Host.Stage.Quality.ScaleFor(height), 2);
        }).ToList();
        Assert.All(pixels.Zip(pixels.Skip(1)), static pair => Assert.InRange(pair.Second / pair.First, 0.2f, 0.8f));
    }

    [Fact]
    public void Tier_is_fixed_without_adaptive_quality_and_reduced_in_menus()
    {
        using var game = Start(isAdaptive: false);
        PlayMatch(game, 20);
        Assert.Equal(("Tier3", 30, 0.8f), (game.Host.Stage.Quality.Name, game.Host.Stage.Quality.FramesPerSecond, game.Host.Stage.Quality.Scale));
        game.Get<QualityManager>().SetLobbyCharacterShown(true);
        Assert.Equal((4, 1), (game.Host.Stage.Quality.ShadowDistance, game.Host.Stage.Quality.ShadowCascades));
        game.Loop.Enter(() => game.Get<GameStateManager>().SetState(GameState.Match));
        Assert.Equal((13, 60), (game.Host.Stage.Quality.ShadowDistance, game.Host.Stage.Quality.FramesPerSecond));
    }

    [Theory]
    [InlineData("", 18)]
    [InlineData("B:1,C:0.4", 40)]
    [InlineData("A:4,B:1", 18)] // figures further away keep their shadows
    [InlineData("B:2,C:0.4", 16)]
    [InlineData("B:9,C:1.5", 18)] // refused
    public void Served_shadow_cascades_set_the_distance_of_sharp_shadows(string served, float metres)
    {
        File.WriteAllText(Path.Combine(settings, "QualityTierSettingsRemoteConfig.json"), $"{{Version:'1.0.0.0',JsonText:{{A:{{'2':{{A:40,{served}}}}}}}}}");
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(settings)));
        game.Loop.Enter(() => game.Get<QualityManager>().ForceProfile(QualityProfile.Tier2));
        Assert.Equal(metres, game.Host.Stage.Quality.NearShadowDistance);
    }

    [Fact]
    public void Served_resolution_counts_in_small_windows_too()
    {
        Assert.Equal(0.7f * Draw("M:0.8"), Draw("M:0.8,Q:0.7"), 0.001f);

        float Draw(string served)
        {
            File.WriteAllText(Path.Combine(settings, "QualityTierSettingsRemoteConfig.json"), $"{{Version:'1.0.0.0',JsonText:{{A:{{'2':{{{served}}}}}}}}}");
            using HeadlessGame game = new();
            game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(settings)));
            game.Loop.Enter(() => game.Get<QualityManager>().ForceProfile(QualityProfile.Tier2));
            return game.Host.Stage.Quality.ScaleFor(960);
        }
    }

    [Theory]
    [InlineData("", 50)]
    [InlineData("R:0.05", 20)]
    [InlineData("R:NaN", 50)]
    public void Served_step_length_sets_the_rate_of_the_physics(string served, int stepsPerSecond)
    {
        File.WriteAllText(Path.Combine(settings, "QualityTierSettingsRemoteConfig.json"), $"{{Version:'1.0.0.0',JsonText:{{A:{{'2':{{{served}}}}}}}}}");
        using HeadlessGame game = new();
        game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(settings)));
        game.Loop.Enter(() => game.Get<QualityManager>().ForceProfile(QualityProfile.Tier2));
        var steps = 0;
        game.Host.Physics.Stepped += () => steps++;
        game.Step(600);
        Assert.InRange(steps, stepsPerSecond * 10 - 1, stepsPerSecond * 10 + 1);
    }

    private static void PlayMatch(HeadlessGame game, double fps)
    {
        var states = game.Get<GameStateManager>();
        game.Loop.Enter(() => states.SetState(GameState.Match));
        for (var seconds = 0.0; seconds < 8; seconds += 0.1) Frame(0.1); // does not count while loading
        for (var frame = 0; frame < 20 * fps; frame++) Frame(1 / fps);
        Frame(2); // the window is being dragged
        game.Loop.Enter(() => states.SetState(GameState.MainMenu));

        void Frame(double length)
        {
            game.Clock.Advance(length);
            game.Loop.Step(length);
        }
    }
}
