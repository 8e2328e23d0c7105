using Farshot.Engine;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Xunit;

namespace Farshot.Game.Tests.Config;

public sealed class RemoteConfigTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("settings-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private sealed class WindConfig : BaseRemoteConfig
    {
        public int Strength { get; set; } = 3;
        public int Gusts { get; set; } = 1;
    }

    private sealed class BowConfig : JsonRemoteConfig
    {
        public override string BuiltInJsonText => "{power:10,arrows:[1,2]}";
        public override string MinVersion => "0.55.0.0";

        public int Power { get; set; }
        public int[] Arrows { get; set; } = [];
    }

    private void Serve(string name, string text, string below = "")
    {
        Directory.CreateDirectory(Path.Combine(folder, below));
        File.WriteAllText(Path.Combine(folder, below, name + ".json"), text);
    }

    [Fact]
    public void A_second_folder_lies_over_the_first_and_what_is_not_named_keeps_its_value()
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
    [InlineData("{Version:'0.55.0.0',JsonText:{power:20}}", 20)]
    [InlineData("{Version:'0.50.0.3',JsonText:{power:20}}", 10)]
    [InlineData("{Version:'0.62.0.0',JsonText:{power:'strong'}}", 10)]
    [InlineData("{Version:'0.62.0.0',JsonText:'{power'}", 10)]
    [InlineData("no settings at all", 10)]
    public void The_newer_text_counts_and_a_broken_one_leaves_the_built_in(string served, int power)
    {
        if (served.Length > 0) Serve("BowConfig", served);
        HeadlessGame game = new();
        game.Loop.Enter(() =>
        {
            var bow = new RemoteConfigsManager(new(folder)).Get<BowConfig>();
            Assert.Equal(power, bow.Power);
        });
        Assert.Equal(served.Contains("strong") || served.EndsWith("{power'}") || served.StartsWith("no"), game.Errors.Count > 0);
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
    public void One_of_several_served_versions_counts_or_what_the_build_carries(string served, int index, int gems, bool isFault)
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
