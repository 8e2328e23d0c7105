namespace Farshot.Game.Items.Persons;

/// <summary>The people of one place.</summary>
public interface IPersonsHolder
{
    IReadOnlyList<PersonInfo> AllPersons { get; }

    /// <summary>
    /// So many different people, or everybody when there are fewer. No two share a face or a first name as long as there are others,
    /// and those without a portrait come last.
    /// </summary>
    /// <param name="known">Ids of people who are drawn only when there are not enough others.</param>
    IReadOnlyList<PersonInfo> GetRandomPersons(int amount, IReadOnlyCollection<int>? known = null);

    /// <summary>The ids of <see cref="GetRandomPersons"/>, for a save.</summary>
    IReadOnlyList<int> GetRandomIds(int amount);

    /// <summary>The person with this id, or anybody when nobody has it.</summary>
    PersonInfo GetPerson(int id);
}
