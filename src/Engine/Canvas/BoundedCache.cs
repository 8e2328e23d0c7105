using System.Diagnostics.CodeAnalysis;

namespace Farshot.Engine.Canvas;

/// <summary>Cache of objects that are used in every frame. When it is full, it is cleared, and objects are created again on demand.</summary>
internal sealed class BoundedCache<TKey, T>(int most) : IDisposable where TKey : notnull where T : IDisposable
{
    private readonly Dictionary<TKey, T> items = [];

    public bool TryGet(TKey key, [MaybeNullWhen(false)] out T item) => items.TryGetValue(key, out item);

    public T Add(TKey key, T item)
    {
        if (items.Count >= most) Dispose();
        items.Add(key, item);
        return item;
    }

    public void Dispose()
    {
        foreach (var item in items.Values) item.Dispose();
        items.Clear();
    }
}
