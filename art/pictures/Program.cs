using Farshot.Game.Items;
using Farshot.Pictures;

// Draws a picture of every item from its own model, in a window. Usage: dotnet run --project art/pictures -- ASSETS [item…]
if (args.Length == 0)
{
    Console.WriteLine("Usage: dotnet run --project art/pictures -- ASSETS [item…]");
    return 2;
}

Wardrobe wardrobe = new();
using PhotoStudio studio = new(wardrobe);
foreach (var item in wardrobe.Looks.Keys.Where(item => args.Length == 1 || args.Contains(item)))
{
    var path = Path.Combine(args[0], ItemPicture.PathOf(item));
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    studio.Take(item, path);
}
return 0;
