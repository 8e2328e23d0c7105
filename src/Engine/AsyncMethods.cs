using System.Reflection;
using System.Runtime.CompilerServices;

namespace Farshot.Engine;

/// <summary>
/// Warm-up of async methods. The runtime compiles generic code of its own for the state machine of each, even in a precompiled build:
/// one to three milliseconds at the first call, and the first turn of a match calls dozens.
/// </summary>
public static class AsyncMethods
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly MethodInfo? start = typeof(AsyncTaskMethodBuilder).Assembly.GetType("System.Runtime.CompilerServices.AsyncMethodBuilderCore")?.GetMethod("Start");

    /// <summary>Compiles that code for all methods of a namespace, without calling them. May run on any thread.</summary>
    public static void WarmUp(Assembly assembly, string space)
    {
        foreach (var type in assembly.GetTypes())
        {
            if (type is not { IsValueType: true, ContainsGenericParameters: false } || !typeof(IAsyncStateMachine).IsAssignableFrom(type)) continue;
            if (type.Namespace == space || type.Namespace?.StartsWith(space + '.', StringComparison.Ordinal) is true) Compile(type);
        }
    }

    private static void Compile(Type machine)
    {
        var fields = machine.GetFields(Own);
        if (fields.FirstOrDefault(static field => field.Name.EndsWith("__builder", StringComparison.Ordinal))?.FieldType is not { } builder) return;
        var wait = builder.GetMethod(nameof(AsyncTaskMethodBuilder.AwaitUnsafeOnCompleted))!;
        Compile(start, machine);
        Compile(builder.GetMethod(nameof(AsyncTaskMethodBuilder.Start)), machine);
        foreach (var awaiter in fields.Select(static field => field.FieldType).Where(static type => type.IsAssignableTo(typeof(ICriticalNotifyCompletion))))
            Compile(wait, awaiter, machine);
        Awaiter own = new();
        wait.MakeGenericMethod(typeof(Awaiter), machine).Invoke(Activator.CreateInstance(builder), [own, Activator.CreateInstance(machine)]);
        var box = own.Continuation!.Target!.GetType(); // keeps the state machine while it waits
        foreach (var method in box.GetMethods(Own).Where(static method => method.Name is "MoveNext")) Compile(method);
    }

    private static void Compile(MethodInfo? method, params Type[] arguments)
    {
        if (method is { IsAbstract: false })
            RuntimeHelpers.PrepareMethod(method.MethodHandle, [.. method.DeclaringType!.GetGenericArguments().Concat(arguments).Select(static type => type.TypeHandle)]);
    }

    /// <summary>Never continues.</summary>
    private sealed class Awaiter : ICriticalNotifyCompletion
    {
        public Action? Continuation { get; private set; }
        public void OnCompleted(Action continuation) => Continuation = continuation;
        public void UnsafeOnCompleted(Action continuation) => Continuation = continuation;
    }
}
