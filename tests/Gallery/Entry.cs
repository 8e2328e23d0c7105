using Farshot.Engine;

namespace Farshot.Gallery;

/// <summary>Something worth looking at.</summary>
internal abstract record Entry(string Name)
{
    /// <summary>Draws it into a PNG file and returns what went wrong.</summary>
    public abstract IReadOnlyList<string> Write(string path, int width, int height);

    /// <summary>Opens it in a game that goes on; false for what is only a picture.</summary>
    public virtual bool Open(HeadlessGame game) => false;

    /// <summary>Tells what it costs, drawn nowhere; null for a picture of things that no screen shows.</summary>
    public virtual string? Measure() => null;
}
