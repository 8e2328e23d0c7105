using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.WorldClash;

/// <summary>Gives everybody in the teams a name and a face, and lets them join one after the other. Within a week it is always the same.</summary>
public sealed class WorldClashAccountModel(WorldClashDataModel model, WorldClashTimeModel time, IPersonsProvider persons)
{
    private const int MaxShownBotNames = 15;

    private BothTeams<TeamData> known;
    private Dictionary<int, LobbyAccountData> accounts = []; // in the order in which they join
    private int firstShown;

    /// <summary>Some more have joined.</summary>
    public event Action? OnBotsConnected;

    /// <summary>How many have joined so far.</summary>
    public int GetPlayerCount => firstShown + MaxShownBotNames;

    private Dictionary<int, LobbyAccountData> Accounts => known == model.Teams ? accounts : Register();

    public LobbyAccountData GetBotAccount(int id) => Accounts[id];

    /// <param name="timePassed">The part of the time for choosing a team that is over.</param>
    public void UpdateActiveBotsNames(float timePassed)
    {
        var first = (int)(Math.Clamp(timePassed, 0, 1) * (Accounts.Count - MaxShownBotNames));
        if (first == firstShown) return;
        firstShown = first;
        OnBotsConnected.Raise(this);
    }

    /// <summary>Who has joined last; the newest comes last.</summary>
    public IReadOnlyList<LobbyAccountData> GetLastActiveBots() => [.. Accounts.Values.Skip(firstShown).Take(MaxShownBotNames)];

    private Dictionary<int, LobbyAccountData> Register()
    {
        known = model.Teams;
        RandomSource random = new((int)time.EventStartTime);
        List<PersonInfo> people = [.. persons.GetPersonsHolder(PersonsUsagePlace.WorldClash).AllPersons];
        List<(BotData Bot, bool OnFirstTeam)> bots =
            [.. known.First.Bots.Select(static bot => (bot, true)), .. known.Second.Bots.Select(static bot => (bot, false))];
        random.Shuffle(people);
        List<LobbyAccountData> joining =
        [
            .. bots.OrderByDescending(static one => one.Bot.InitialFinalScore) // the best have portraits
                .Zip(people.Take(bots.Count).OrderBy(static person => person.Avatar is null), static (one, person) => new LobbyAccountData(one.Bot.Id, person,
                    one.OnFirstTeam)),
        ];
        random.Shuffle(joining);
        return accounts = joining.ToDictionary(static account => account.Id);
    }
}

/// <summary>Who a bot is.</summary>
public sealed record LobbyAccountData(int Id, PersonInfo Person, bool OnFirstTeam);
