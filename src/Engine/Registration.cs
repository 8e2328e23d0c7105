namespace Farshot.Engine;

/// <summary>A service registration: a singleton, available as its own type and as each of its interfaces.</summary>
public sealed class Registration(Type type, object? instance = null, Func<Scope, object>? make = null)
{
    private readonly Dictionary<string, object?> named = [];

    public Type Type => type;

    /// <summary>Gives a constructor or Construct parameter by its name.</summary>
    public Registration With(string parameter, object? value)
    {
        named.Add(parameter, value);
        return this;
    }

    internal object? Instance { get; set; } = instance;
    internal bool IsOwned { get; } = instance is null;
    internal bool IsBeingMade { get; set; }
    internal Func<Scope, object>? Make => make;
    internal IReadOnlyDictionary<string, object?> Named => named;
}
