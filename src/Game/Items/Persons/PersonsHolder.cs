using Farshot.Engine;

namespace Farshot.Game.Items.Persons;

/// <summary>Random selection among the rivals of one place.</summary>
public sealed class PersonsHolder(IReadOnlyList<PersonInfo> persons, RandomSource random) : IPersonsHolder
{
    private readonly Dictionary<int, PersonInfo> byId = persons.ToDictionary(static person => person.Id);

    public IReadOnlyList<PersonInfo> AllPersons => persons;

    public PersonInfo GetRandomPerson() => random.Pick(persons);

    public IReadOnlyList<PersonInfo> GetRandomPersons(int amount, IReadOnlyCollection<int>? known = null)
    {
        List<PersonInfo> mixed = [.. persons];
        random.Shuffle(mixed);
        if (known is not null) mixed = [.. mixed.OrderBy(person => known.Contains(person.Id))]; // of two with the same face, the known one is the repeat
        var (faces, names) = (CountRepeats(mixed, static person => person.Avatar), CountRepeats(mixed, FirstNameOf));
        return
        [
            .. mixed.OrderBy(person => known?.Contains(person.Id) ?? false).ThenBy(person => faces[person.Id]).ThenBy(person => names[person.Id])
                .Take(amount).OrderBy(static person => person.Avatar is null),
        ];
    }

    public IReadOnlyList<int> GetRandomIds(int amount) => [.. GetRandomPersons(amount).Select(static person => person.Id)];

    public PersonInfo GetPerson(int id)
    {
        if (byId.TryGetValue(id, out var person)) return person;
        Log.Error($"Person with id {id} not found");
        return GetRandomPerson();
    }

    /// <summary>By id: the number of earlier people with the same key.</summary>
    private static Dictionary<int, int> CountRepeats(IEnumerable<PersonInfo> people, Func<PersonInfo, object?> key) =>
        people.GroupBy(key).SelectMany(static alike => alike.Index()).ToDictionary(static one => one.Item.Id, static one => one.Index);

    private static string FirstNameOf(PersonInfo person) => person.Name.Split(' ')[0];
}
