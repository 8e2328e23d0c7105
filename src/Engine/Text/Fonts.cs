namespace Farshot.Engine.Text;

/// <summary>
/// The game's fonts in two weights, loaded from one folder when the first text is shaped: a name that ends in "-Bold" or
/// "-Medium" is the main font of its weight, every other font there is a fallback.
/// </summary>
public sealed class Fonts(string folder)
{
    private readonly Dictionary<string, FontFace> faces = [];

    public FontStack Bold => field ??= Stack("-Bold");
    public FontStack Medium => field ??= Stack("-Medium");

    internal FontStack Of(bool isBold) => isBold ? Bold : Medium;

    private FontStack Stack(string weight)
    {
        var files = Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal).OrderBy(Rank);
        return new(files.Select(Face));

        int Rank(string file)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            return name.EndsWith(weight, StringComparison.Ordinal) ? 0 : name.Contains('-') ? 2 : 1;
        }
    }

    private FontFace Face(string file)
    {
        if (!faces.TryGetValue(file, out var face)) faces.Add(file, face = FontFace.FromFile(file));
        return face;
    }
}
