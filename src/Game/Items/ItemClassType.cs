namespace Farshot.Game.Items;

/// <summary>The best items of all carry a class on their card. The numbers are stored in settings.</summary>
public enum ItemClassType
{
    None = 0,
    SClass = 1,
}
