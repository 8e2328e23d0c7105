using Farshot.Engine;

namespace Farshot.Game.Items.Persons;

/// <summary>Distributes the rivals: each <see cref="PersonsUsagePlace"/> gets its own groups of people.</summary>
public sealed class EnemyPersonalizationManager : IPersonsProvider
{
    private readonly Dictionary<PersonsUsagePlace, IPersonsHolder> holders;

    public EnemyPersonalizationManager(People people, RandomSource random)
    {
        var groups = people.All.Where(static person => person.Avatar is not null).Chunk(People.GroupSize).ToList();
        var chance = random.Fork(); // a separate random source: the choice of rivals must not change results of matches
        holders = new()
        {
            [PersonsUsagePlace.Tournaments] = Groups(1, 2, 3, 4),
            [PersonsUsagePlace.Leagues] = Groups(5, 6, 7, 8, 15, 16, 17, 18), // the last four enlarge the others: enough for two leagues without a common rival
            [PersonsUsagePlace.Rudiro] = Groups(9, 10, 11, 12),
            [PersonsUsagePlace.Headshot] = Groups(13, 14, 1, 5),
            [PersonsUsagePlace.Survival] = Groups(2, 6, 9, 13),
            [PersonsUsagePlace.WorldClash] = new PersonsHolder(people.All, chance),
            [PersonsUsagePlace.NoAvatars] = new PersonsHolder([.. people.All.Where(static person => person.Avatar is null)], chance),
            [PersonsUsagePlace.ActionTournament] = new PersonsHolder(people.All, chance),
        };

        PersonsHolder Groups(params int[] numbers) => new([.. numbers.SelectMany(number => groups[number - 1])], chance);
    }

    public IPersonsHolder GetPersonsHolder(PersonsUsagePlace place) => holders[place];
}
