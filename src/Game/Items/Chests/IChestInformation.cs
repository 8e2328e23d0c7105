namespace Farshot.Game.Items.Chests;

/// <summary>Shows the possible contents of a chest before the purchase.</summary>
public interface IChestInformation
{
    void Show(string chestId);
}
