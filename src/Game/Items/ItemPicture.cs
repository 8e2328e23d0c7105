namespace Farshot.Game.Items;

/// <summary>Asset paths of the items' pictures, which art/pictures renders from their models.</summary>
public static class ItemPicture
{
    /// <summary>The asset path of an item's picture. Spaces and special characters of the id are removed.</summary>
    public static string PathOf(string item) => $"pictures/items/{string.Concat(item.Where(char.IsAsciiLetterOrDigit))}.webp";
}
