namespace Farshot.Engine;

/// <summary>The ordered list of the game's services, filled by installers.</summary>
public sealed class ScopeBuilder
{
    private readonly List<Registration> registrations = [];

    public Registration Add<T>() where T : class => Add(new Registration(typeof(T)));
    public Registration Add<T>(T instance) where T : class => Add(new Registration(instance.GetType(), instance));
    public Registration Add<T>(Func<Scope, T> make) where T : class => Add(new Registration(typeof(T), make: make));

    public ScopeBuilder Install(params ReadOnlySpan<Action<ScopeBuilder>> installers)
    {
        foreach (var install in installers) install(this);
        return this;
    }

    public Scope Build(Action<Exception, object> report) => new([.. registrations], report);

    private Registration Add(Registration registration)
    {
        registrations.Add(registration);
        return registration;
    }
}
