using Farshot.Engine;
using Farshot.Game.Features.Leagues.Saves;
using Farshot.Game.Items.Persons;

namespace Farshot.Game.Features.Leagues;

/// <summary>
/// Creates the bots of a league. Their points are spread over the league and never change: the player overtakes them one by one
/// and is first at the league's end.
/// </summary>
public sealed class LeagueBotsController(LeaguesConfigsProvider configs, LeagueSaveDataManager saves, LeaguesExperienceManager experience,
    IPersonsProvider people, People everyone)
{
    private int Amount => Math.Max(configs.RemoteConfig.PlayersPerLeague - 1, 0);

    /// <summary>Restores names and portraits of the saved bots; draws new bots if any is missing or unknown.</summary>
    public void Restore()
    {
        var known = everyone.All.ToDictionary(static person => person.Id); // saved bots may come from groups that leagues no longer use
        if (saves.SaveData.BotsMembers is not { } bots || saves.SaveData.IsEmptyPersons()
            || bots.Count != Amount || bots.Exists(bot => !known.ContainsKey(bot.PersonId))) CalculateNewBots();
        else
            foreach (var bot in bots) (bot.Name, bot.Avatar) = (known[bot.PersonId].Name, known[bot.PersonId].Avatar);
    }

    /// <summary>Draws new bots for the present league, without those of the last one.</summary>
    public void CalculateNewBots()
    {
        var league = saves.SaveData.LeagueIndex;
        var points = SpreadPoints(experience.GetFullLeagueExperience(league - 1), experience.GetFullLeagueExperience(league), Amount, league);
        var persons = people.GetPersonsHolder(PersonsUsagePlace.Leagues).GetRandomPersons(Amount, known: saves.SaveData.BotsMembers?.Select(static bot => bot.PersonId).ToHashSet());
        if (persons.Count < Amount) Log.Warning($"There are only {persons.Count} people for {Amount} rivals; some come twice");
        saves.SaveData.BotsMembers = [.. points.Select((exp, i) => Create(persons[i % persons.Count], exp))];
    }

    /// <summary>
    /// Spreads the points in about even steps, from one below the league's end down to its start. The same league has the same points for
    /// every player.
    /// </summary>
    private static IEnumerable<long> SpreadPoints(long lowest, long highest, int count, int league)
    {
        Random chance = new(league);
        var step = (int)Math.Min((highest - lowest) / Math.Max(count, 1), int.MaxValue / 2);
        return Enumerable.Range(0, count)
            .Select(i => i == 0 ? highest - 1 : highest - (long)i * step + chance.Next(-step, step))
            .Select(points => Math.Clamp(points, lowest, highest))
            .OrderDescending();
    }

    private static LeagueBotModel Create(PersonInfo person, long points) =>
        new() { PersonId = person.Id, Name = person.Name, Avatar = person.Avatar, ExpPoints = points };
}
