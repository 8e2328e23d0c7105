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
        account = new(id, persons.GetPersonsHolder(PersonsUsagePlace.NoAvatars).GetRandomPerson(), OnFirstTeam: false);
        accounts.Add(id, account);
        return account;
    }

    /// <param name="timePassed">The elapsed part of the team selection, from 0 to 1.</param>
    public void UpdateActiveBotsNames(float timePassed) => firstShown = (int)(Math.Clamp(timePassed, 0, 1) * (Accounts.Count - MaxShownBotNames));

    /// <summary>The members who joined last, the newest at the end.</summary>
    public IReadOnlyList<LobbyAccountData> GetLastActiveBots() => [.. Accounts.Values.Skip(firstShown).Take(MaxShownBotNames)];

    /// <summary>Mixes the teams at random, in proportion to the bots that are left of each.</summary>
    private Dictionary<int, LobbyAccountData> Register()
    {
        known = model.Teams;
        RandomSource random = new((int)time.EventStartTime);
        List<PersonInfo> people = [.. persons.GetPersonsHolder(PersonsUsagePlace.WorldClash).AllPersons];
        random.Shuffle(people);
        Queue<BotData> first = new(known.First.Bots), second = new(known.Second.Bots);
        accounts = [];
        while (first.Count + second.Count is > 0 and var left)
        {
            var onFirstTeam = random.Range(0, left) < first.Count;
            var bot = (onFirstTeam ? first : second).Dequeue();
            accounts.Add(bot.Id, new(bot.Id, people[accounts.Count], onFirstTeam));
        }
        Log.Info($"Collected bots data for {accounts.Count} bots");
        return accounts;
    }
}

/// <summary>Account of a bot: its person and its team.</summary>
public sealed record LobbyAccountData(int Id, PersonInfo Person, bool OnFirstTeam);
