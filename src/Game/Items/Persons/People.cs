using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Canvas;
using Newtonsoft.Json.Linq;
using SkiaSharp;

namespace Farshot.Game.Items.Persons;

/// <summary>The rivals' data: portraits, names, and the people that combine them.</summary>
public sealed class People
{
    public const string Table = "data/people.json";
    public const string Sheet = "pictures/people.webp";

    /// <summary>Layout of the portrait sheet: the size of a portrait in pixels, and the number in a row.</summary>
    public const int PortraitSize = 256;
    public const int Columns = 10;

    /// <summary>The number of people who share a portrait group, and the number of groups.</summary>
    public const int GroupSize = 30;
    private const int Groups = 18;

    private const int NamesOfKind = Groups * GroupSize / 2;
    private const int OldNames = 14 * GroupSize / 2; // of the first groups: saved rivals keep their names

    private const int WithoutPortrait = 200; // people

    private const int SmallestSize = 64;
    private static readonly SKPngEncoderOptions Lossless = new(SKPngEncoderFilterFlags.Sub, 1); // quick to encode and to decode

    /// <summary>
    /// Portraits in several sizes in pixels, the smallest first; each place uses the size that it needs. The last is loaded only for
    /// large windows.
    /// </summary>
    private static readonly (int Size, Lazy<SKImage[]> Faces)[] Prints =
        [.. new[] { SmallestSize, 192, PortraitSize }.Select(static size => (size, new Lazy<SKImage[]>(() => Cut(size))))];

    private readonly Dictionary<string, Picture> portraits = [];
    private readonly List<(string Body, string Names)> bodies = [];
    private readonly Dictionary<string, string[]> names;

    public People()
    {
        var table = JObject.Parse(File.ReadAllText(AssetFolder.PathOf(Table)));
        names = table["names"]!.ToObject<Dictionary<string, string[]>>()!;
        foreach (var (body, row) in (JObject)table["portraits"]!)
        {
            portraits.Add(body, new Portrait(bodies.Count));
            bodies.Add((body, (string)row!["names"]!));
        }
        All = [.. MakeUp()];
    }

    /// <summary>Loads the portraits on a background thread, since it takes too long for a single frame.</summary>
    public static Task ReadPortraits() => Wait.Work(static () => Prints.SkipLast(1).Select(static print => print.Faces.Value).ToArray());

    /// <summary>The bodies that have a portrait.</summary>
    public IReadOnlyCollection<string> Bodies => portraits.Keys;

    public Picture PortraitOf(string body) => portraits[body];

    /// <summary>
    /// All people: first those without a portrait, then groups of which each shows half of the faces. Ids count from 0 without a
    /// gap, and every name is unique.
    /// </summary>
    public IReadOnlyList<PersonInfo> All { get; }

    private IEnumerable<PersonInfo> MakeUp()
    {
        for (var id = 0; id < WithoutPortrait; id++)
        {
            var (body, group) = bodies[id % bodies.Count];
            var name = names[group][id / 2 % names[group].Length];
            yield return new(id, $"{name.ToLowerInvariant()}{10 + id * 37 % 90}", null, body); // like a hastily chosen user name
        }
        Dictionary<string, int> known = [];
        for (var number = 0; number < Groups * GroupSize; number++)
        {
            var (body, group) = bodies[number % bodies.Count];
            var namesakes = known[group] = known.GetValueOrDefault(group) + 1;
            yield return new(WithoutPortrait + number, Name(names[group], namesakes), portraits[body], body);
        }
    }

    /// <summary>People with the same name are distinguished by an initial. They are scattered, so that no group is full of them.</summary>
    private static string Name(string[] names, int number)
    {
        var mixed = number <= OldNames ? number * 89 % OldNames : OldNames + number * 89 % (NamesOfKind - OldNames);
        var (round, place) = Math.DivRem(mixed, names.Length);
        return round == 0 ? names[place] : $"{names[place]} {(char)('A' + (place * 7 + round) % 26)}.";
    }

    private static SKImage[] Cut(int size)
    {
        var path = AssetFolder.PathOf(Sheet);
        using var coded = SKImage.FromEncodedData(path) ?? throw new InvalidDataException($"The picture {path} cannot be read.");
        using var sheet = coded.ToRasterImage(ensurePixelData: true);
        return
        [
            .. from y in Enumerable.Range(0, sheet.Height / PortraitSize)
               from x in Enumerable.Range(0, Columns)
               select CutOne(sheet, SKRectI.Create(x * PortraitSize, y * PortraitSize, PortraitSize, PortraitSize), size),
        ];
    }

    /// <summary>
    /// Copies a portrait in another size. Only the smallest, of which lists show dozens, are kept decoded. The others would take many
    /// megabytes, and are decoded when they are shown.
    /// </summary>
    private static SKImage CutOne(SKImage sheet, SKRectI field, int size)
    {
        using var portrait = sheet.Subset(field);
        using SKBitmap print = new(size, size, portrait.ColorType, portrait.AlphaType);
        using var pixels = print.PeekPixels();
        portrait.ScalePixels(pixels, new(SKFilterMode.Linear, SKMipmapMode.Nearest));
        if (size == SmallestSize)
        {
            print.SetImmutable(); // otherwise its pixels would be copied
            return SKImage.FromBitmap(print);
        }
        using var coded = pixels.Encode(Lossless);
        return SKImage.FromEncodedData(coded);
    }

    /// <summary>One portrait of the sheet.</summary>
    private sealed class Portrait(int number) : Picture
    {
        public override float Width => PortraitSize;
        public override float Height => PortraitSize;

        protected override SKImage PixelsFor(Painter painter, float pixelWidth)
        {
            var (print, wanted) = (0, pixelWidth / painter.Scale * painter.PixelsPerUnit);
            while (print < Prints.Length - 1 && Prints[print].Size < wanted) print++;
            return Prints[print].Faces.Value[number];
        }
    }
}
