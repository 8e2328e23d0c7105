namespace Farshot.Game.Items.Persons;

/// <summary>Names and portraits for all rivals of the game.</summary>
public interface IPersonsProvider
{
    /// <summary>The people of a place; everybody who asks shares them.</summary>
    IPersonsHolder GetPersonsHolder(PersonsUsagePlace place);
}
