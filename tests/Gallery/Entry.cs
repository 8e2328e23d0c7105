namespace Farshot.Gallery;

/// <summary>Something worth looking at.</summary>
internal abstract record Entry(string Name)
{
    /// <summary>Draws it into a PNG file and returns what went wrong.</summary>
    public abstract IReadOnlyList<string> Write(string path, int width, int height);

    /// <summary>Tells what it costs, drawn nowhere; null for a picture of things that no screen shows.</summary>
    public virtual string? Measure() => null;
}
