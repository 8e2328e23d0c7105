using Farshot.Engine.Assets;
using Farshot.Game.Features.Chests;
using Farshot.Game.Items;
using Farshot.Game.Items.Persons;
using Farshot.Pictures;
using Newtonsoft.Json.Linq;

// Draws a picture of every chest, item and mascot from its own model, and the sheet of portraits, in a window.
// Usage: dotnet run --project art/pictures -- ASSETS [chest, item or mascot… or "portraits"]
if (args.Length == 0)
{
    Console.WriteLine("Usage: dotnet run --project art/pictures -- ASSETS [chest, item or mascot… or \"portraits\"]");
    return 2;
}

const string Mascots = "art/pictures/mascots"; // made by art/mascots.py

Wardrobe wardrobe = new();
using PhotoStudio studio = new(wardrobe);
foreach (var chest in ChestFigure.Names.Where(IsWanted)) studio.TakeChest(chest, Prepare($"pictures/chests/{chest}.webp"));
foreach (var item in wardrobe.Looks.Keys.Where(IsWanted)) studio.Take(item, Prepare(ItemPicture.PathOf(item)));
foreach (var file in Directory.Exists(Mascots) ? Directory.GetFiles(Mascots, "*.glb") : [])
    if (Path.GetFileNameWithoutExtension(file) is var name && IsWanted(name)) studio.TakeMascot(file, Prepare($"pictures/mascots/{name}.webp"));
foreach (var pose in Pose.All.Where(pose => IsWanted(pose.Name))) studio.TakePose(pose, Prepare($"pictures/poses/{pose.Name}.webp"));
if (IsWanted("portraits"))
{
    var table = (JObject)JObject.Parse(File.ReadAllText(AssetFolder.PathOf(People.Table)))["portraits"]!;
    studio.TakePortraits([.. table.Properties().Select(static row => ((JObject)row.Value).ToObject<PortraitPlan>()! with { Id = row.Name })],
        Prepare(People.Sheet));
}
return 0;

bool IsWanted(string name) => args.Length == 1 || args.Contains(name);

string Prepare(string picture)
{
    var path = Path.Combine(args[0], picture);
    Directory.CreateDirectory(Path.GetDirectoryName(path)!);
    return path;
}
