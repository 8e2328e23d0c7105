namespace Farshot.Game.Items;

/// <summary>The pictures of the items, drawn from their models by art/pictures.</summary>
public static class ItemPicture
{
    /// <summary>The asset of an item's picture. Ids hold spaces and signs that do not belong into file names.</summary>
    public static string PathOf(string item) => $"pictures/items/{string.Concat(item.Where(char.IsAsciiLetterOrDigit))}.webp";
}
