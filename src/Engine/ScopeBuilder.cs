namespace Farshot.Engine;

/// <summary>The list of the game's services in their order, filled by installers.</summary>
public sealed class ScopeBuilder
{
    private readonly List<Registration> registrations = [];

    public void Add<T>() where T : class => registrations.Add(new(typeof(T)));
    public void Add<T>(T instance) where T : class => registrations.Add(new(instance.GetType(), instance));
    public void Add<T>(Func<Scope, T> make) where T : class => registrations.Add(new(typeof(T), make: make));

    public ScopeBuilder Install(params ReadOnlySpan<Action<ScopeBuilder>> installers)
    {
        foreach (var install in installers) install(this);
        return this;
    }

    public Scope Build(Action<Exception, object> report) => new([.. registrations], report);
}
