namespace Farshot.Engine;

/// <summary>A service registration: a singleton, available as its own type and as each of its interfaces.</summary>
internal sealed class Registration(Type type, object? instance = null, Func<Scope, object>? make = null)
{
    public Type Type => type;

    public object? Instance { get; set; } = instance;
    public bool IsOwned { get; } = instance is null;
    public bool IsBeingMade { get; set; }
    public Func<Scope, object>? Make => make;
}
