namespace Farshot.Engine.Desktop.World;

/// <summary>The programs of one shader file by their words. Building one takes long, so each is built once and stays.</summary>
internal sealed class Variants<T>(Func<string, T> build) : IDisposable where T : IDisposable
{
    private readonly Dictionary<string, T> built = [];

    public T this[string words] => built.TryGetValue(words, out var known) ? known : built[words] = build(words);

    public void Dispose()
    {
        foreach (var program in built.Values) program.Dispose();
    }
}
