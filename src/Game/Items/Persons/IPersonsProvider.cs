namespace Farshot.Game.Items.Persons;

/// <summary>Provides names and portraits for all rivals of the game.</summary>
public interface IPersonsProvider
{
    /// <summary>The people of a place; the instance is shared.</summary>
    IPersonsHolder GetPersonsHolder(PersonsUsagePlace place);
}
