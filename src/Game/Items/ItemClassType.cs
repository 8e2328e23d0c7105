namespace Farshot.Game.Items;

/// <summary>Class of the best items, shown on their cards. The numbers are stored in settings.</summary>
public enum ItemClassType
{
    None = 0,
    SClass = 1,
}
