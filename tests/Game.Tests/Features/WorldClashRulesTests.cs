using System.Globalization;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Remote;
using Farshot.Game.Features.WorldClash;
using Farshot.Game.Features.WorldClash.Config;
using Farshot.Game.Features.WorldClash.Saves;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Items.Chests;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Tests.Items;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Features;

public sealed class WorldClashRulesTests : IDisposable
{
    private static readonly DateTimeOffset Thursday = new(2027, 1, 7, 3, 0, 0, TimeSpan.Zero);

    private readonly ReturningPlayer player = new();
    private HeadlessGame game;

    public WorldClashRulesTests() => game = player.Start();

    public void Dispose()
    {
        game.Dispose();
        player.Dispose();
    }

    private WorldClashTimeModel Time => Get<WorldClashTimeModel>();
    private WorldClashDataModel Model => Get<WorldClashDataModel>();
    private WorldClashMissionsModel Missions => Get<WorldClashMissionsModel>();
    private WorldClashRewardGiver Giver => Get<WorldClashRewardGiver>();

    [Theory]
    [InlineData("01-06 12:00", "01-07", "waits", 0)]
    [InlineData("01-07 02:59", "01-07", "waits", 0)]
    [InlineData("01-07 03:00", "01-07", "chooses", 0)]
    [InlineData("01-08 02:59", "01-07", "chooses", 0)]
    [InlineData("01-08 03:00", "01-07", "chooses and competes", 0)]
    [InlineData("01-09 17:00", "01-07", "competes", 0.5f)]
    [InlineData("01-11 07:00", "01-07", "competes", 1)]
    [InlineData("01-11 07:01", "01-14", "waits", 0)]
    [InlineData("01-11 07:01", "01-07", "waits", 1, true)] // so that the player sees the result
    [InlineData("01-20 07:01", "01-07", "waits", 1, true)]
    [InlineData("01-05 12:00", "01-07", "chooses", 0, true)] // the clock was set back
    public void World_Clash_week_has_one_day_to_choose_a_team_and_three_to_compete(string now, string start, string does, float progress, bool hasBegun = false)
    {
        if (hasBegun) Begin(onFirstTeam: true);
        At(Parse(now) - Thursday);
        Assert.Equal((Parse($"{start} 03:00").ToUnixTimeSeconds(), does.Contains("chooses"), does.Contains("competes"), does != "waits"),
            (Time.EventStartTime, Time.IsMatching, Time.IsCompeting, Time.IsActiveByTime));
        Assert.Equal(progress, Time.CompetitionProgress);

        static DateTimeOffset Parse(string time) =>
            DateTimeOffset.ParseExact($"2027-{time}", "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
    }

    [Fact]
    public void Rivals_score_at_a_realistic_rate_during_a_boost_race()
    {
        const int duel = 2500;
        player.Changes = static services => services.Add(new SettingsFolders(AssetFolder.PathOf("settings"))); // the delivered ones
        Restart();
        Begin(onFirstTeam: true);
        At(TimeSpan.FromHours(25));
        var rivals = Model.CalculateTeamsScores().Second;
        Assert.InRange(rivals.HighestScore, duel, 3 * duel);
        Assert.True(rivals.ScorePhaseSum > 10 * duel, $"The other team has scored {rivals.ScorePhaseSum} in all");
    }

    [Fact]
    public void Rivals_and_races_have_their_built_in_strength_without_served_settings()
    {
        Begin(onFirstTeam: true);
        var larger = new[] { Model.Teams.First, Model.Teams.Second }.MaxBy(static team => team.Bots.Count)!;
        Assert.Equal((2_795_010, 279), (larger.Bots[0].InitialFinalScore, larger.Bots[^1].InitialFinalScore));
        Assert.Equal(6_000_000, Get<WorldClashConfigsProvider>().BoostConfigRemote.BoostPointsPool);
        Assert.Equal(250_000, Missions.AvailableMissions.Where(static mission => mission.Type is MissionType.SingleBooster).Min(static mission => mission.Value));
    }

    [Fact]
    public void Teams_saved_by_an_earlier_version_compete_until_the_end()
    {
        Begin(onFirstTeam: false);
        At(TimeSpan.FromHours(30));
        Model.ContributePlayerScore(5000);
        At(TimeSpan.FromHours(50));
        var (scores, accounts) = (Model.CalculateTeamsScores().Second, JoinedBots());
        game.Quit();
        game.Dispose();
        var (teams, member) = (Read("WorldClash_Team"), Read("WorldClash_Player"));
        foreach (var team in new[] { "Team1", "Team2" }.Select(name => (JObject)teams[name]!))
        {
            Assert.Equal((JTokenType.Integer, team["Bots"]!.Count()), (team["Settings"]!["TeamName"]!.Type, (int)team["Settings"]!["BotCount"]!));
            team["TeamName"] = team["Settings"]!["TeamName"];
            team.Remove("Settings");
        }
        ((JObject)member["Player"]!).Remove("Id");
        player.PutSave("WorldClash_Team", Encoding.UTF8.GetBytes($"{teams}"));
        player.PutSave("WorldClash_Player", Encoding.UTF8.GetBytes($"{member}"));
        game = player.Start();
        At(TimeSpan.FromHours(50));
        Assert.Equal(scores.MemberScores, Model.CalculateTeamsScores().Second.MemberScores);
        Assert.Equal(accounts, JoinedBots());
        Assert.Empty(game.Errors);

        JObject Read(string key) => JObject.Parse(Encoding.UTF8.GetString(player.Save(key)));
    }

    [Fact]
    public void Mission_without_rewards_does_not_stop_the_week()
    {
        game.Get<RemoteConfigsManager>().Change<WorldClashMissionRewardsConfigsStorage>(
            static _ => new() { ConfigId0 = """{ "Missions": [{ "Type": "HighScore", "Value": 1000 }, { "Type": "SingleBooster", "Value": 1 }] }""" });
        Begin(onFirstTeam: true);
        At(TimeSpan.FromDays(5));
        Missions.UpdateCompletedMissions();
        Giver.CacheNewRewards();
        Assert.Equal((1, false), (Missions.CompletedMissions.Count, Giver.HasUnfinishedRewards));
    }

    [Fact]
    public void Boost_races_run_all_week_and_survive_a_restart()
    {
        Begin(onFirstTeam: true);
        var accounts = JoinedBots();
        var (races, boosts, pointsOfBoosts) = (0, 0, 0);
        Listen();
        for (var time = TimeSpan.FromHours(24.01); time < TimeSpan.FromHours(100); time += TimeSpan.FromMinutes(10))
        {
            At(time);
            if (time is { Hours: 12, Minutes: >= 30 and < 40 })
            {
                Restart();
                Listen();
            }
            for (var second = 0; second < 6; second++) Get<WorldClashAutoUpdater>().DoUpdate();
            if (Get<WorldClashStatusProvider>().IsOnBoostTeam) pointsOfBoosts += 100;
            Model.ContributePlayerScore(100);
        }
        Assert.Equal((37, 38), (races, boosts)); // the first race had begun before Listen
        At(TimeSpan.FromHours(101));
        var scores = Model.CalculateTeamsScores();
        Assert.Equal(Model.Player!.ScoreEntries.Count * 100 + pointsOfBoosts,
            scores.First.MemberScores.Single(member => member.Id == Model.Player.Id).Score);
        Assert.NotEqual(0, pointsOfBoosts);
        Restart();
        Assert.Equal((scores.First.TeamPoints, scores.Second.TeamPoints),
            (Model.CalculateTeamsScores().First.TeamPoints, Model.CalculateTeamsScores().Second.TeamPoints));
        Assert.Equal(accounts, JoinedBots());
        Assert.Empty(game.Errors);

        void Listen()
        {
            Get<WorldClashAutoUpdater>().OnBoosterPhaseChanged += (before, phase) =>
            {
                if (before is BoosterPhase.Score) boosts++;
                if (before is BoosterPhase.Active) races++;
            };
            Get<WorldClashAutoUpdater>().BeginAutoUpdate();
        }
    }

    [Fact]
    public void Hit_that_wins_a_race_counts_for_the_missions()
    {
        Begin(onFirstTeam: true);
        At(TimeSpan.FromHours(24 + 40.2));
        Model.ContributePlayerScore(6_000_000);
        At(TimeSpan.FromHours(24 + 40.5));
        Missions.UpdateCompletedMissions();
        Assert.Equal(6_000_000, Missions.MaxPlayerScoring);
    }

    [Fact]
    public void World_Clash_pays_once_and_the_winning_team_doubly()
    {
        Begin(onFirstTeam: true);
        At(TimeSpan.FromHours(24));
        Model.ContributePlayerScore(650_000); // during a race, from its first second
        Assert.Equal(650_000, Model.CalculateTeamsScores().First.ScorePhaseSum);
        At(TimeSpan.FromHours(25.5));
        Model.ContributePlayerScore(100_000_000); // without a race
        Assert.Equal(["AllBoosters_300000", "SingleBooster_250000", "SingleBooster_600000"], Missions.GetNewCompletedMissions());
        Missions.MarkMissionAsShown("SingleBooster_250000");
        Assert.Equal(["AllBoosters_300000", "SingleBooster_600000"], Missions.GetNewCompletedMissions());

        Finish(days: 5);
        Finish(days: 5); // the game was closed before it had recorded the end of the week
        Assert.Equal((true, 7), (Missions.IsInWinTeam, Missions.CompletedMissions.Count));
        Begin(onFirstTeam: true, week: 1); // nothing is claimed yet
        Assert.Empty(Missions.GetNewCompletedMissions());
        At(TimeSpan.FromDays(8.5));
        Model.ContributePlayerScore(1);
        Finish(days: 12);
        Assert.Equal((false, 0), (Missions.IsInWinTeam, Missions.CompletedMissions.Count));
        var inventory = Get<InventoryManager>();
        var gems = inventory.GemsWallet.Balance;
        game.Loop.Enter(Giver.GiveRewards);
        game.Loop.Enter(Giver.GiveRewards);
        Assert.Equal((2 * (250 + 125 + 25), false), (inventory.GemsWallet.Balance - gems, Giver.HasUnfinishedRewards));
        Assert.Equal(2 * 7, Get<NotClaimedCases>().SaveData.Values.Sum());
        Assert.Empty(game.Errors);

        void Finish(double days)
        {
            At(TimeSpan.FromDays(days));
            Missions.UpdateCompletedMissions();
            Giver.CacheNewRewards();
        }
    }

    private void Restart()
    {
        var now = game.Clock.GetUtcNow();
        game.Quit();
        game.Dispose();
        game = player.Start();
        At(now - Thursday);
    }

    private List<string> JoinedBots() => [.. Get<WorldClashAccountModel>().GetLastActiveBots().Select(static bot => $"{bot.Id} {bot.Person.Name}")];

    /// <summary>Joins a team immediately after the start of the week.</summary>
    private void Begin(bool onFirstTeam, int week = 0)
    {
        At(TimeSpan.FromDays(7 * week));
        Get<WorldClashEventSaveManager>().Reset();
        Get<WorldClashEventSaveManager>().SaveData.PrevEventStartTimestamp = Time.EventStartTime;
        Model.ReInitialize();
        Missions.ReInitialize();
        Model.RegisterPlayer(onFirstTeam);
    }

    private void At(TimeSpan afterStart) => game.Clock.SetUtcNow(Thursday + afterStart);

    private T Get<T>() where T : class => game.Get<T>();
}
