namespace Farshot.Game.Items.Persons;

/// <summary>The rivals of one place.</summary>
public interface IPersonsHolder
{
    IReadOnlyList<PersonInfo> AllPersons { get; }

    PersonInfo GetRandomPerson();

    /// <summary>
    /// Draws different people, or returns all when there are fewer. No two share a face or a first name while there are others, and
    /// those without a portrait come last.
    /// </summary>
    /// <param name="known">Ids of people who are only drawn when there are not enough others.</param>
    IReadOnlyList<PersonInfo> GetRandomPersons(int amount, IReadOnlyCollection<int>? known = null);

    /// <summary>Draws ids like <see cref="GetRandomPersons"/>, for a save.</summary>
    IReadOnlyList<int> GetRandomIds(int amount);

    /// <summary>The person with this id, or any other when the id is unknown.</summary>
    PersonInfo GetPerson(int id);
}
