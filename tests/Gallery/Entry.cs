namespace Farshot.Gallery;

/// <summary>Something worth looking at.</summary>
internal abstract record Entry(string Name)
{
    /// <summary>Draws it into a PNG file and returns what went wrong.</summary>
    public abstract IReadOnlyList<string> Write(string path, int width, int height);
}
