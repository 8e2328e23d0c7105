namespace Farshot.Game.Items.Chests;

/// <summary>Tells players what a chest can hold, before they pay for it.</summary>
public interface IChestInformation
{
    void Show(string chestId);
}
