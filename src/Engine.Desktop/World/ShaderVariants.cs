namespace Farshot.Engine.Desktop.World;

/// <summary>Cache of a shader file's programs, by their defines. Compiling is slow, so each is built once and kept.</summary>
internal sealed class ShaderVariants<T>(Func<string, T> build) : IDisposable where T : IDisposable
{
    private readonly Dictionary<string, T> built = [];

    public T this[string defines] => built.TryGetValue(defines, out var known) ? known : built[defines] = build(defines);

    public void Dispose()
    {
        foreach (var program in built.Values) program.Dispose();
    }
}
