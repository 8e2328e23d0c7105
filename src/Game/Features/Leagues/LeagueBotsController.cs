using Farshot.Engine;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.Leagues;

/// <summary>
/// Fills a league with rivals. They are spread over its points and stay where they are: the player climbs past one after the
/// other, and is the first when he reaches the end.
/// </summary>
public sealed class LeagueBotsController(LeaguesConfigsProvider configs, LeagueSaveDataManager saves, LeaguesExperienceManager experience,
    IPersonsProvider people)
{
    private IPersonsHolder Persons => people.GetPersonsHolder(PersonsUsagePlace.Leagues);

    private int Amount => Math.Max(configs.RemoteConfig.PlayersPerLeague - 1, 0);

    /// <summary>Gives the saved rivals their names and faces; new ones come where somebody is missing or unknown.</summary>
    public void Restore()
    {
        var known = Persons.AllPersons.ToDictionary(static person => person.Id);
        if (saves.SaveData.BotsMembers is not { } bots || bots.Count != Amount || bots.Exists(bot => !known.ContainsKey(bot.PersonId))) CalculateNewBots();
        else
            foreach (var bot in bots) (bot.Name, bot.Avatar) = (known[bot.PersonId].Name, known[bot.PersonId].Avatar);
    }

    /// <summary>Draws rivals for the present league; those of the last one stay away.</summary>
    public void CalculateNewBots()
    {
        var league = saves.SaveData.LeagueIndex;
        var points = SpreadPoints(experience.GetFullLeagueExperience(league - 1), experience.GetFullLeagueExperience(league), Amount, league);
        var persons = Persons.GetRandomPersons(Amount, known: saves.SaveData.BotsMembers?.Select(static bot => bot.PersonId).ToHashSet());
        if (persons.Count < Amount) Log.Warning($"There are only {persons.Count} people for {Amount} rivals; some come twice");
        saves.SaveData.BotsMembers = [.. points.Select((exp, i) => Create(persons[i % persons.Count], exp))];
    }

    /// <summary>
    /// Spreads the points in about even steps, from one below the league's end down to its start: the first duel already overtakes
    /// a rival. The same league has the same points for every player.
    /// </summary>
    private static IEnumerable<long> SpreadPoints(long lowest, long highest, int count, int league)
    {
        Random chance = new(league);
        var step = (int)Math.Min((highest - lowest) / Math.Max(count - 1, 1), int.MaxValue / 2);
        var last = lowest + Math.Max(1, step / 4); // a player who enters the league stands behind everybody
        return Enumerable.Range(0, count)
            .Select(i => i == 0 ? highest - 1 : highest - (long)i * step + chance.Next(-step, step))
            .Select(points => Math.Min(highest - 1, Math.Max(last, points)))
            .OrderDescending();
    }

    private static LeagueBotModel Create(PersonInfo person, long points) =>
        new() { PersonId = person.Id, Name = person.Name, Avatar = person.Avatar, ExpPoints = points };
}
