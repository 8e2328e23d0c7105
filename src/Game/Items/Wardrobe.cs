using Farshot.Engine;
using Farshot.Engine.Assets;
using Farshot.Engine.Graphics;
using Farshot.Game.Core;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.Items;

/// <summary>Catalogue of the models and colours of fighters and their equipment.</summary>
public sealed class Wardrobe
{
    private sealed record Body(string Head, string Hair, string Palette);

    private readonly int[] cloth; // the slots that are recoloured for a fighter in the second colour

    private readonly Dictionary<string, Body> bodies = [];
    private readonly Dictionary<string, Look> looks = [];
    private readonly Dictionary<string, (int Slot, Color Color)[]> palettes = [];

    public Wardrobe() : this(File.ReadAllText(AssetFolder.PathOf("data/looks.json")), File.ReadAllText(AssetFolder.PathOf("data/palettes.json"))) { }

    /// <summary>Reads both tables and validates them as a whole; the error names every invalid row.</summary>
    public Wardrobe(string looksTable, string palettesTable)
    {
        List<string> wrong = [];
        var colors = JObject.Parse(palettesTable);
        var slots = colors["slots"]!.Select(static slot => (string)slot!).ToList();
        colors.Remove("slots");
        cloth = [.. new[] { "cloth", "cloth2", "hat", "frame" }.Select(slot => slots.IndexOf(slot)).Where(static slot => slot >= 0)];
        foreach (var (name, row) in colors)
            Check(name, () => palettes.Add(name, ReadPalette((JObject)row!)));

        var rows = JObject.Parse(looksTable);
        foreach (var (name, row) in (JObject)rows["bodies"]!)
            Check(name, () => bodies.Add(name, Coloured(row!.ToObject<Body>()!, static body => body.Palette)));
        rows.Remove("bodies");
        foreach (var (name, row) in rows)
            Check(name, () => looks.Add(name, Coloured(row!.ToObject<Look>()!, static look => look.Palette)));
        if (wrong.Count > 0) throw new InvalidDataException($"Invalid looks or palettes. {string.Join(" ", wrong)}");

        (int Slot, Color Color)[] ReadPalette(JObject row)
        {
            if (row["hair"] is { } hair) row.TryAdd("hair2", $"{HairRecolorUtility.DeriveHairStops(Color.Parse((string)hair!)).Highlight}");
            return [.. row.Properties().Select(color => (SlotOf(color.Name), Color.Parse((string)color.Value!)))];
        }

        int SlotOf(string name) => slots.IndexOf(name) is >= 0 and var slot ? slot : throw new InvalidDataException($"there is no slot {name}");

        T Coloured<T>(T row, Func<T, string> palette) =>
            palettes.ContainsKey(palette(row)) ? row : throw new InvalidDataException($"there is no palette {palette(row)}");

        void Check(string row, Action read)
        {
            try { read(); }
            catch (Exception error) { wrong.Add($"{row}: {error.Message}."); }
        }
    }

    public IReadOnlyCollection<string> Bodies => bodies.Keys;
    public IReadOnlyDictionary<string, Look> Looks => looks;

    /// <summary>Combines a body and items into an outfit. Items without a model are left out.</summary>
    /// <param name="isDetailed">Uses the detailed models for close views: the lobby and the fighter before the camera.</param>
    /// <param name="itemsToRecolor">Items that another fighter wears here: they are recoloured, like the away colours of a team.</param>
    public Outfit Dress(string body, IEnumerable<string> items, bool isDetailed = false, params IReadOnlyCollection<string> itemsToRecolor)
    {
        var person = bodies[body];
        var worn = items.Where(looks.ContainsKey).Select(item => looks[item]).ToList();
        var weapon = worn.Find(static look => look.Flight is not null);
        var hair = person.Hair + (worn.Exists(static look => look.PressesHair) ? "_hat" : "");
        string[] parts = [person.Head, hair, .. worn.Where(look => look.Flight is null).Select(static look => look.Part)];
        return new(
            [.. parts.Select(part => PathOf("cast", part))],
            weapon is null ? null : PathOf("weapons", weapon.Part),
            weapon is null ? null : $"models/weapons/{weapon.Flight}.glb",
            weapon?.Slot == EquipmentSlotType.Bow ? "prop.L" : "prop.R",
            Recolor(PaletteOf(["base", person.Palette, .. worn.Select(static look => look.Palette)])));

        Palette Recolor(Palette home)
        {
            var colors = Enumerable.Range(0, Palette.SlotCount).Select(slot => home[slot]).ToArray();
            var shared = itemsToRecolor.Where(looks.ContainsKey).Select(item => looks[item]).Where(worn.Contains);
            var slotsOfShared = shared.SelectMany(look => palettes[look.Palette]).Select(static color => color.Slot);
            foreach (var slot in slotsOfShared.Intersect(cloth)) colors[slot] = InOtherColor(colors[slot]);
            return new(colors);
        }

        string PathOf(string folder, string part) => $"models/{folder}/{part}{(isDetailed ? "" : "_low")}.glb";
    }

    /// <summary>Rotates the hue by a third at the same brightness; nearly grey colours get a hue.</summary>
    private static Color InOtherColor(Color color)
    {
        var most = Math.Max(color.R, Math.Max(color.G, color.B));
        var isGrey = most - Math.Min(color.R, Math.Min(color.G, color.B)) < 0.15f;
        if (!isGrey) return new(color.B, color.R, color.G, color.A);
        if (most < 0.3f) most *= 2.6f; // black would stay black
        return new(most, most * 0.5f, most * 0.35f, color.A);
    }

    /// <summary>Merges palettes in order; each changes only the slots that it defines.</summary>
    public Palette PaletteOf(params ReadOnlySpan<string> names)
    {
        var colors = new Color[Palette.SlotCount];
        foreach (var name in names)
            foreach (var (slot, color) in palettes[name]) colors[slot] = color;
        return new(colors);
    }
}
