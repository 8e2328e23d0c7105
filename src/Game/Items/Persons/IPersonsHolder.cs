namespace Farshot.Game.Items.Persons;

/// <summary>The people of one place.</summary>
public interface IPersonsHolder
{
    IReadOnlyList<PersonInfo> AllPersons { get; }

    /// <summary>So many different people, or everybody when there are fewer. No two share a face as long as there are others.</summary>
    IReadOnlyList<PersonInfo> GetRandomPersons(int amount);

    /// <summary>The ids of <see cref="GetRandomPersons"/>, for a save.</summary>
    IReadOnlyList<int> GetRandomIds(int amount);

    /// <summary>The person with this id, or anybody when nobody has it.</summary>
    PersonInfo GetPerson(int id);
}
