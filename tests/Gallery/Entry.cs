using Farshot.Engine;

namespace Farshot.Gallery;

/// <summary>Base of the gallery entries.</summary>
internal abstract record Entry(string Name)
{
    /// <summary>Draws it into a PNG file and returns the errors.</summary>
    public abstract IReadOnlyList<string> Write(string path, int width, int height);

    /// <summary>Opens it in a running game; returns false for an entry that is only a picture.</summary>
    public virtual bool Open(HeadlessGame game) => false;

    /// <summary>Returns its cost without drawing; null for an entry that is no screen of the game.</summary>
    public virtual string? Measure() => null;
}
