using Farshot.Engine;
using Farshot.Game.Core;
using Newtonsoft.Json;

namespace Farshot.Game.UI.Tweening;

/// <summary>
/// Loader for motion files: the animation of a <see cref="SequenceTweener"/> as JSON with its field names. Missing fields keep
/// their defaults. An unknown field is an error that names the file and the line.
/// </summary>
public sealed class MotionFiles(string folder)
{
    private readonly Dictionary<string, string> texts = [];

    public string Folder => folder;

    /// <summary>The names of all motion files, without extension.</summary>
    public IEnumerable<string> Names => Directory.EnumerateFiles(folder, "*.json").Select(static file => Path.GetFileNameWithoutExtension(file)!).Order();

    /// <summary>Reads the animation of a file into a tweener.</summary>
    public void Read(string motion, SequenceTweener tweener) => Populate($"{motion}.json", tweener);

    /// <summary>Clears the cache, so that changed files are read again.</summary>
    public void Forget() => texts.Clear();

    private void Populate(string file, object target)
    {
        using JsonTextReader reader = new(new StringReader(TextOf(file)));
        var serializer = JsonSerializer.Create(new() { MissingMemberHandling = MissingMemberHandling.Error });
        foreach (var converter in new JsonConverter[] { new NumbersReader(), new ColorReader(), new CurveReader(), new SharedCurveReader(this) })
            serializer.Converters.Add(converter);
        try { serializer.Populate(reader, target); }
        catch (Exception error) when (error is JsonException or FormatException or ArgumentException)
        {
            throw new InvalidDataException($"{file}, line {reader.LineNumber}: {error.Message}", error);
        }
    }

    private string TextOf(string file)
    {
        if (texts.TryGetValue(file, out var text)) return text;
        try { return texts[file] = File.ReadAllText(Path.Combine(folder, file)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"{file} cannot be read: {error.Message}", error);
        }
    }

    /// <summary>Reads rows of time and value with smooth interpolation, or of time, value and both slopes.</summary>
    private sealed class CurveReader : JsonConverter<Curve>
    {
        public override bool CanWrite => false;

        public override Curve ReadJson(JsonReader reader, Type type, Curve? existing, bool hasExisting, JsonSerializer serializer) => new(
        [
            .. serializer.Deserialize<float[][]>(reader)!.Select(static row => row.Length switch
            {
                2 => new Curve.Key(row[0], row[1]),
                4 => new Curve.Key(row[0], row[1], row[2], row[3]),
                _ => throw new JsonSerializationException($"A row of {row.Length} numbers where a curve has 2 or 4."),
            }),
        ]);

        public override void WriteJson(JsonWriter writer, Curve? value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    /// <summary>Reads a shared curve by its name.</summary>
    private sealed class SharedCurveReader(MotionFiles files) : JsonConverter<DataplateCurve>
    {
        public override bool CanWrite => false;

        public override DataplateCurve ReadJson(JsonReader reader, Type type, DataplateCurve? existing, bool hasExisting, JsonSerializer serializer)
        {
            DataplateCurve shared = new();
            files.Populate(Path.Combine("curves", $"{reader.Value}.json"), shared);
            return shared;
        }

        public override void WriteJson(JsonWriter writer, DataplateCurve? value, JsonSerializer serializer) => throw new NotSupportedException();
    }
}
