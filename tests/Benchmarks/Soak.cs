using Farshot.Game.Combat;
using Farshot.Game.Combat.Hits;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Core.Events;
using Farshot.Game.Features.Rating;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Feats;
using Farshot.Game.Match.Feats.Discovery;
using Farshot.Game.Match.Ladder;
using Farshot.Game.Menu;
using Farshot.Game.Tests.Match;

namespace Farshot.Benchmarks;

/// <summary>Soak test: a player of one skill fights hundreds of duels, from the lobby to the result. Reports all errors.</summary>
internal sealed class Soak
{
    private const int MostFrames = 20 * 60 * 25; // twenty minutes: a longer duel counts as hanging
    private const int DuelsOfOnePlayer = 25;
    private const int Reckonings = 20; // simulations of the same duel, with the measured accuracy of the player

    private readonly string name;
    private readonly float tremble;
    private readonly Aim player = new();
    private readonly Aim opponent = new();
    private readonly List<double> minutes = []; // of each duel
    private readonly List<TemporaryLevelInfo> matches = [];
    private readonly List<string> errors = [];
    private readonly Dictionary<ActionFeat, int> feats = []; // of won duels
    private float reckoned; // duels that the simulation wins
    private int won;
    private int counted; // duels that the game has counted

    private Soak(string name, float tremble) => (this.name, this.tremble) = (name, tremble);

    public static void Run(int duels)
    {
        Console.WriteLine("| player   | duels | won  | reckoned | counted | hits | heads | force | opponent hits | force | power | opponent | minutes each | longest | errors |");
        Console.WriteLine("|----------|-------|------|----------|---------|------|-------|-------|---------------|-------|-------|----------|--------------|---------|--------|");
        foreach (var skill in Skill.All)
        {
            Soak soak = new(skill.Name, skill.Tremble);
            soak.Fight(duels / 3);
            soak.Print();
        }
    }

    private void Fight(int duels)
    {
        for (var seed = 1; minutes.Count < duels; seed++)
        {
            using LadderGame game = new(seed, static services => services.Add(new DiscoveryActionsConfig { IsEnabled = false })) { Tremble = tremble };
            // its question would wait for an answer
            game.Get<RemoteConfigsManager>().Change<AppRaterRemoteConfig>(static config => config with { TriggerLevels = [] });
            Watch(game);
            for (var duel = 0; duel < DuelsOfOnePlayer && minutes.Count < duels; duel++)
            {
                var start = game.Game.Host.Time.Scaled;
                game.Play(() => PlayDuel(game), MostFrames);
                minutes.Add((game.Game.Host.Time.Scaled - start) / 60);
            }
            won += game.Games.GlobalGamesWon;
            counted += game.Games.GlobalGamesPlayed;
            errors.AddRange(game.Game.Errors);
        }
    }

    private async Task PlayDuel(LadderGame game)
    {
        await game.PlayMatch();
        var match = game.Get<TournamentsManager>().TemporaryLevelInfo!;
        matches.Add(match);
        Skill shown = new(name, tremble, player.Rate, player.HeadRate, []);
        reckoned += (float)Enumerable.Range(0, Reckonings).Count(_ => new SimulatedDuel(game.Game.Host.Services, match, shown).IsWon) / Reckonings;
        if (game.Get<ActionFeatsModel>().MatchStatistics is { Victory: true, ActionFeatCounter: var earned })
            foreach (var feat in earned) feats[feat.ActionFeatName] = feats.GetValueOrDefault(feat.ActionFeatName) + feat.AchievementCount;
        await game.Continue();
        await game.WaitForLobby();
        new Gear(game.Game.Host.Services).Improve();
        await game.Get<IMainMenuEntry>().FindMatch();
    }

    private void Print()
    {
        Console.WriteLine(
            $"| {name,-8} | {minutes.Count,5} | {(float)won / counted,4:P0} | {reckoned / minutes.Count,8:P0} | {counted,7} | {player.Rate,4:P0} | {player.HeadRate,5:P0} | "
            + $"{player.Force,5:F2} | {opponent.Rate,13:P0} | {opponent.Force,5:F2} | {matches.Average(static match => match.PlayerPower),5:F0} | "
            + $"{matches.Average(static match => match.EnemyPower),8:F0} | {minutes.Average(),12:F1} | {minutes.Max(),7:F1} | {errors.Count,6} |");
        Console.WriteLine($"feats a win: {string.Join(", ", feats.OrderBy(static feat => feat.Key).Select(feat => $"{feat.Key} {feat.Value / (float)won:F2}"))}");
        foreach (var error in errors.GroupBy(static error => error)) Console.WriteLine($"{error.Count()} times: {error.Key}");
    }

    private void Watch(LadderGame game)
    {
        var (events, damages) = (game.Get<EventsManager>(), game.Get<IDamageService>());
        events.Subscribe<CharacterShotEvent>(shot =>
        {
            if (!shot.IsBackgroundMatch) (shot.IsPlayer ? player : opponent).Shots++;
        });
        events.Subscribe<HeadshotMadeEvent>(head => (head.IsPlayerMadeHeadshot ? player : opponent).Heads++);
        events.Subscribe<DamageMadeEvent>(hit =>
        {
            if (hit.DamageData.GetAttribute<DynamicsTag, DamageAttribute>() is not { Value: var damage }) return;
            var isOwn = hit.DamageData.ContainAttribute<DynamicsTag, PlayerBelongAttribute>();
            var weapon = game.Get<InventoryManager>().GetEquippedItemIdByType(game.Get<TournamentsManager>().TemporaryLevelInfo!.WeaponType);
            var aim = isOwn ? player : opponent;
            aim.Hits++;
            aim.Damage += damage / (float)(isOwn ? damages.GetPlayerDamage(weapon) : damages.GetEnemyDamage());
        });
    }

    /// <summary>Accuracy statistics of a fighter.</summary>
    private sealed class Aim
    {
        public int Shots { get; set; }
        public int Hits { get; set; }
        public int Heads { get; set; }
        public float Damage { get; set; }

        public float Rate => (float)Hits / Shots;
        public float HeadRate => (float)Heads / Math.Max(1, Hits);

        /// <summary>Damage per hit, relative to a hit on neither head nor legs.</summary>
        public float Force => Damage / Math.Max(1, Hits);
    }
}
