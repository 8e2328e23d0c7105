using Farshot.Engine;

namespace Farshot.Game.Items.Persons;

/// <summary>Finds and draws among the people of one place.</summary>
public sealed class PersonsHolder(IReadOnlyList<PersonInfo> persons, RandomSource random) : IPersonsHolder
{
    private readonly Dictionary<int, PersonInfo> byId = persons.ToDictionary(static person => person.Id);

    public IReadOnlyList<PersonInfo> AllPersons => persons;

    public PersonInfo GetRandomPerson() => random.Pick(persons);

    public IReadOnlyList<PersonInfo> GetRandomPersons(int amount)
    {
        List<PersonInfo> mixed = [.. persons];
        random.Shuffle(mixed);
        var rounds = mixed.GroupBy(static person => person.Avatar).SelectMany(static alike => alike.Select(static (person, round) => (person, round)));
        return [.. rounds.OrderBy(static one => one.round).Take(amount).Select(static one => one.person)];
    }

    public IReadOnlyList<int> GetRandomIds(int amount) => [.. GetRandomPersons(amount).Select(static person => person.Id)];

    public PersonInfo GetPerson(int id)
    {
        if (byId.TryGetValue(id, out var person)) return person;
        Log.Error($"Person with id {id} not found");
        return GetRandomPerson();
    }
}
