using Farshot.Engine;
using Farshot.Game.Features.WorldClash.Teams;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.WorldClash;

/// <summary>
/// Assigns names and portraits to the members of both teams, and lets them join one after the other. The result is the same for a whole
/// week.
/// </summary>
public sealed class WorldClashAccountModel(WorldClashDataModel model, WorldClashTimeModel time, IPersonsProvider persons)
{
    private const int MaxShownBotNames = 15;

    private BothTeams<TeamData> known;
    private Dictionary<int, LobbyAccountData> accounts = []; // in the order of joining
    private int firstShown;

    /// <summary>Number of members who have joined so far.</summary>
    public int GetPlayerCount => firstShown + MaxShownBotNames;

    private Dictionary<int, LobbyAccountData> Accounts => known == model.Teams ? accounts : Register();

    public LobbyAccountData GetBotAccount(int id)
    {
        if (Accounts.TryGetValue(id, out var account)) return account;
        Log.Warning($"Couldn't find data for idHash {id}");
        account = new(id, persons.GetPersonsHolder(PersonsUsagePlace.NoAvatars).AllPersons[0], OnFirstTeam: false);
        accounts.Add(id, account);
        return account;
    }

    /// <param name="timePassed">The elapsed part of the team selection, from 0 to 1.</param>
    public void UpdateActiveBotsNames(float timePassed) => firstShown = (int)(Math.Clamp(timePassed, 0, 1) * (Accounts.Count - MaxShownBotNames));

    /// <summary>The members who joined last, the newest at the end.</summary>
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
            .. bots.OrderByDescending(static one => one.Bot.InitialFinalScore) // the best members get portraits
                .Zip(people.Take(bots.Count).OrderBy(static person => person.Avatar is null), static (one, person) => new LobbyAccountData(one.Bot.Id, person,
                    one.OnFirstTeam)),
        ];
        random.Shuffle(joining);
        Log.Info($"Collected bots data for {joining.Count} bots");
        return accounts = joining.ToDictionary(static account => account.Id);
    }
}

/// <summary>Account of a bot: its person and its team.</summary>
public sealed record LobbyAccountData(int Id, PersonInfo Person, bool OnFirstTeam);
