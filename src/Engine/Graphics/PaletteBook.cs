using Newtonsoft.Json.Linq;

namespace Farshot.Engine.Graphics;

/// <summary>
/// The named colours of data/palettes.json. A figure wears several at once, each for the slots that it names: skin, then a
/// uniform, then glasses.
/// </summary>
public sealed class PaletteBook
{
    private readonly Dictionary<string, int> slots = [];
    private readonly Dictionary<string, (int Slot, Color Color)[]> palettes = [];

    /// <summary>Throws an InvalidDataException that names what is wrong.</summary>
    public PaletteBook(string json)
    {
        var data = JObject.Parse(json);
        foreach (var slot in data["slots"] ?? throw new InvalidDataException("The palettes do not say which slots there are.")) slots.Add((string)slot!, slots.Count);
        if (slots.Count != Palette.SlotCount) throw new InvalidDataException($"The palettes name {slots.Count} slots, not {Palette.SlotCount}.");
        foreach (var (name, colors) in data)
        {
            if (colors is not JObject map) continue;
            palettes.Add(name, [.. map.Properties().Select(color => (
                slots.TryGetValue(color.Name, out var slot) ? slot : throw new InvalidDataException($"The palette {name} colours a slot {color.Name} that does not exist."),
                Color.TryParse((string?)color.Value, out var parsed) ? parsed : throw new InvalidDataException($"The palette {name} has no colour for {color.Name}.")))]);
        }
    }

    public IEnumerable<string> Names => palettes.Keys;

    /// <summary>Lays palettes over each other; the later ones win where they name a slot.</summary>
    public Palette Mix(params ReadOnlySpan<string> names)
    {
        var colors = new Color[Palette.SlotCount];
        Array.Fill(colors, Color.White);
        foreach (var name in names)
        {
            if (!palettes.TryGetValue(name, out var palette)) throw new ArgumentException($"There is no palette {name}.");
            foreach (var (slot, color) in palette) colors[slot] = color;
        }
        return new(colors);
    }
}
