using System.Collections.Concurrent;
using System.Reflection;

namespace Farshot.Engine;

/// <summary>
/// The dependency-injection container. A type resolves to its last registration, IReadOnlyList of it to all of them in
/// order, and Lazy of it breaks a cycle. Phases run in registration order; a failing service does not stop the others.
/// </summary>
public sealed class Scope : IDisposable
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<Type, MemberInfo[]> Injected = []; // shared by all games of the process

    private readonly Registration[] registrations;
    private readonly Action<Exception, object> report;
    private readonly Dictionary<Type, List<Registration>> providers = [];
    private readonly List<Type> path = [];
    private readonly List<ITick> ticking = [];

    internal Scope(Registration[] registrations, Action<Exception, object> report)
    {
        this.registrations = [new(typeof(Scope), this), .. registrations];
        this.report = report;
        foreach (var registration in this.registrations)
        {
            Provide(registration.Type, registration);
            foreach (var service in registration.Type.GetInterfaces()) Provide(service, registration);
        }
        foreach (var registration in this.registrations) Instance(registration);
    }

    public T Get<T>() where T : class => (T)Get(typeof(T));
    public IReadOnlyList<T> All<T>() where T : class => (T[])All(typeof(T));

    /// <summary>Creates an object that is not a service, with its dependencies. The caller owns it.</summary>
    public T Make<T>(Type type) where T : class => (T)Instance(new(type));

    /// <summary>Injects the dependencies of an object that was created elsewhere: first those of its base class, fields before methods.</summary>
    public void Inject(object target)
    {
        foreach (var member in Injected.GetOrAdd(target.GetType(), Members))
        {
            if (member is FieldInfo field) field.SetValue(target, Get(field.FieldType));
            else if (member is MethodInfo method) method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, Arguments(method), null);
        }
    }

    public void Initialize()
    {
        ForEach<IInitialize>(static s => s.Initialize());
        ForEach<IPostInitialize>(static s => s.PostInitialize());
    }

    public void Start()
    {
        ForEach<IStart>(static s => s.Start());
        ticking.AddRange(All<ITick>());
    }

    public void Tick()
    {
        foreach (var service in ticking) Guard(service, static s => s.Tick());
    }

    public void Dispose()
    {
        ticking.Clear();
        foreach (var registration in registrations)
            if (registration is { IsOwned: true, Instance: IDisposable service })
                Guard(service, static s => s.Dispose());
    }

    private void ForEach<T>(Action<T> call) where T : class
    {
        foreach (var service in All<T>()) Guard(service, call);
    }

    private void Guard<T>(T service, Action<T> call) where T : class
    {
        try { call(service); }
        catch (Exception error) { report(error, service); }
    }

    private void Provide(Type service, Registration registration)
    {
        if (!providers.TryGetValue(service, out var list)) providers.Add(service, list = []);
        list.Add(registration);
    }

    private object Get(Type service) => Find(service) ?? throw new InvalidOperationException($"Nothing provides {Names([.. path, service])}.");

    private object? Find(Type service)
    {
        if (providers.TryGetValue(service, out var found)) return Instance(found[^1]);
        if (service.IsArray) return All(service.GetElementType()!);
        if (!service.IsGenericType) return null;
        var definition = service.GetGenericTypeDefinition();
        var argument = service.GetGenericArguments()[0];
        if (definition == typeof(IReadOnlyList<>) || definition == typeof(IEnumerable<>)) return All(argument);
        if (definition == typeof(Lazy<>)) return LazyOf.MakeGenericMethod(argument).Invoke(this, null);
        return null;
    }

    private static readonly MethodInfo LazyOf = typeof(Scope).GetMethod(nameof(Later), Declared)!;
    private Lazy<T> Later<T>() where T : class => new(Get<T>);

    private Array All(Type service)
    {
        var found = providers.GetValueOrDefault(service) ?? [];
        var all = Array.CreateInstance(service, found.Count);
        for (var i = 0; i < found.Count; i++) all.SetValue(Instance(found[i]), i);
        return all;
    }

    private object Instance(Registration registration)
    {
        if (registration.Instance is { } existing) return existing;
        path.Add(registration.Type);
        try
        {
            if (registration.IsBeingMade) throw new InvalidOperationException($"A cycle: {Names(path)}. Ask for a Lazy<> in one of them.");
            registration.IsBeingMade = true;
            var made = registration.Make?.Invoke(this) ?? Construct(registration);
            registration.Instance = made;
            Inject(made);
            return made;
        }
        finally
        {
            registration.IsBeingMade = false;
            path.RemoveAt(path.Count - 1);
        }
    }

    private object Construct(Registration registration)
    {
        var constructor = registration.Type.GetConstructors().MaxBy(static c => c.GetParameters().Length)
            ?? throw new InvalidOperationException($"{registration.Type.Name} has no public constructor.");
        return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, Arguments(constructor), null);
    }

    private static MemberInfo[] Members(Type type)
    {
        if (type.BaseType is not { } baseType) return [];
        IEnumerable<MemberInfo> declared = [.. type.GetFields(Declared), .. type.GetMethods(Declared)];
        return [.. Members(baseType), .. declared.Where(static m => m.IsDefined(typeof(InjectAttribute), false))];
    }

    private object?[] Arguments(MethodBase method) => Array.ConvertAll(method.GetParameters(), parameter =>
        Find(parameter.ParameterType) is { } service ? service
        : parameter.HasDefaultValue ? parameter.DefaultValue
        : throw new InvalidOperationException(
            $"Nothing provides {parameter.ParameterType.Name} {parameter.Name} for {Names([.. path, method.DeclaringType!])}."));

    private static string Names(IEnumerable<Type> types) => string.Join(" > ", types.Select(static t => t.Name));
}
