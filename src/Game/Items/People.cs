using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Farshot.Game.Items;

/// <summary>The other people of the game: their portraits, and the names that rivals are given.</summary>
public sealed class People
{
    public const string Table = "data/people.json";
    public const string Sheet = "pictures/people.webp";

    /// <summary>How the portraits lie on their sheet, in pixels and in a row.</summary>
    public const int PortraitSize = 256;
    public const int Columns = 10;

    private readonly Dictionary<string, Picture> portraits = [];
    private readonly List<(string Body, string Names)> bodies = [];
    private readonly Dictionary<string, string[]> names;
    private readonly Lazy<SKImage> sheet;

    public People()
    {
        var table = JObject.Parse(File.ReadAllText(AssetFolder.PathOf(Table)));
        names = table["names"]!.ToObject<Dictionary<string, string[]>>()!;
        sheet = new(static () => Read(AssetFolder.PathOf(Sheet)));
        foreach (var (body, row) in (JObject)table["portraits"]!)
        {
            portraits.Add(body, new Portrait(this, bodies.Count));
            bodies.Add((body, (string)row!["names"]!));
        }
    }

    /// <summary>Everybody who has a portrait.</summary>
    public IReadOnlyCollection<string> Bodies => portraits.Keys;

    public Picture PortraitOf(string body) => portraits[body];

    /// <summary>Makes up some rivals, at most one for each portrait; no two share a name.</summary>
    public IReadOnlyList<Rival> Draw(int count, RandomSource random)
    {
        var free = names.ToDictionary(static group => group.Key, group => new Queue<string>(Shuffled(group.Value)));
        return [.. Shuffled(bodies).Take(count).Select(one => new Rival(free[one.Names].Dequeue(), one.Body))];

        List<T> Shuffled<T>(IEnumerable<T> all)
        {
            List<T> mixed = [.. all];
            random.Shuffle(mixed);
            return mixed;
        }
    }

    private static SKImage Read(string path)
    {
        using var coded = SKImage.FromEncodedData(path) ?? throw new InvalidDataException($"The picture {path} cannot be read.");
        return coded.ToRasterImage(ensurePixelData: true);
    }

    /// <summary>One field of the sheet.</summary>
    private sealed class Portrait(People people, int number) : Picture
    {
        private SKImage? pixels;

        public override float Width => PortraitSize;
        public override float Height => PortraitSize;

        protected override SKImage PixelsFor(Painter painter, float pixelWidth) => pixels ??= people.sheet.Value.Subset(
            SKRectI.Create(number % Columns * PortraitSize, number / Columns * PortraitSize, PortraitSize, PortraitSize));
    }
}
