using System.Globalization;
using Farshot.Gallery;
using Farshot.Game.Core.Texts;

// Usage: dotnet run --project tests/Gallery -- OUT [name…] [--size WxH] [--language DE] [--no-window]
// Writes a PNG of each entry, or of those whose name begins with one of the names given.
// With --cost and no OUT it prints the cost of the entries instead: at rest, and while they open.
// With --live NAME it opens a window with one entry and plays its motion files (assets/data/motion) again when they are saved.
// With --no-window only what is drawn without one: a check of all screens that takes seconds.
// What is drawn in a window needs a screen; without one: xvfb-run -a -s "-screen 0 1080x1920x24 -noreset" dotnet run …
List<string> rest = [.. args];
var (width, height) = (1080, 1920);
if (rest.IndexOf("--size") is var at and >= 0)
{
    var size = rest[at + 1].Split('x');
    (width, height) = (int.Parse(size[0], CultureInfo.InvariantCulture), int.Parse(size[1], CultureInfo.InvariantCulture));
    rest.RemoveRange(at, 2);
}
string? language = null; // null: each entry has its own
if (rest.IndexOf("--language") is var option and >= 0)
{
    language = rest[option + 1];
    rest.RemoveRange(option, 2);
}
if (rest.IndexOf("--live") is var shown and >= 0 && shown < rest.Count - 1)
{
    var name = rest[shown + 1];
    if (Entries.All.FirstOrDefault(entry => entry.Name == name) is { } live && LiveWindow.Run(live, width / 2, height / 2)) return 0;
    Console.WriteLine($"{name} is no entry that moves.");
    return 1;
}
var isWindowless = rest.Remove("--no-window");
var isMeasuring = rest.Remove("--cost");
if (!isMeasuring && rest is [] or [['-', ..], ..])
{
    Console.WriteLine("Usage: dotnet run --project tests/Gallery -- OUT [name…] [--size WxH] [--language DE] [--no-window], or: --cost [name…] [--no-window], or: --live NAME");
    return 2;
}

var names = isMeasuring ? rest : rest[1..];
var wanted = Entries.All.Where(entry => entry is CanvasEntry || !isWindowless)
    .Where(entry => names.Count == 0 || names.Any(name => entry.Name.StartsWith(name, StringComparison.Ordinal))).ToList();
if (wanted.Count == 0)
{
    Console.WriteLine($"No entry{(isWindowless ? " without a window" : "")} begins with {string.Join(" or ", names)}; tests/Gallery/Entries.cs lists them all.");
    return 1;
}
if (isMeasuring)
{
    foreach (var entry in wanted)
    {
        entry.Measure(); // the first run includes the compilation
        if (entry.Measure() is { } cost) Console.WriteLine($"{entry.Name,-28}{cost}");
    }
    return 0;
}

Numbers.FollowLanguage();
Directory.CreateDirectory(rest[0]);
var failed = 0;
foreach (var entry in wanted)
{
    var path = Path.Combine(rest[0], $"{entry.Name}.png");
    var translated = (language, entry) switch
    {
        (not null, CanvasEntry screen) => screen with { Language = language },
        (not null, WorldEntry place) => place with { Language = language },
        (not null, PlayedEntry page) => page with { Language = language },
        _ => entry,
    };
    IReadOnlyList<string> errors;
    try { errors = translated.Write(path, width, height); }
    catch (Exception error) { errors = [error.ToString()]; } // the other entries are drawn anyway
    Console.WriteLine(errors.Count == 0 ? path : $"{path}: {string.Join("; ", errors)}");
    failed += errors.Count == 0 ? 0 : 1;
}
return failed > 0 ? 1 : 0;
