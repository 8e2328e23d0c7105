using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Farshot.Engine;

/// <summary>Deep copies of scene objects, to create instances of a template.</summary>
public static class Cloning
{
    private static readonly ConcurrentDictionary<Type, PropertyInfo[]> Authored = []; // shared by all games of the process

    extension(SceneObject source)
    {
        /// <summary>Returns a detached deep copy of the tree: authored properties are copied, references inside the tree point to the copy.</summary>
        public SceneObject Clone()
        {
            Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
            var copy = CopyTree(source, copies);
            foreach (var (old, made) in copies)
                if (made is Component)
                    foreach (var property in AuthoredProperties(made.GetType()))
                        property.SetValue(made, Copy(property.GetValue(old), copies, property));
            return copy;
        }
    }

    private static SceneObject CopyTree(SceneObject source, Dictionary<object, object> copies)
    {
        SceneObject copy = new(source.Name) { Active = source.Active, Layer = source.Layer };
        copies.Add(source, copy);
        copy.Transform.CopyFrom(source.Transform);
        foreach (var component in source.Components)
        {
            if (component.IsDestroyed) continue;
            var made = (Component)Activator.CreateInstance(component.GetType())!;
            copies.Add(component, made);
            copy.Components.Add(made);
        }
        foreach (var child in source.Children) copy.Children.Add(CopyTree(child, copies));
        return copy;
    }

    private static PropertyInfo[] AuthoredProperties(Type type)
    {
        return Authored.GetOrAdd(type, static type => [.. type.GetProperties().Where(static p =>
            p is { CanRead: true, SetMethod.IsPublic: true } && p.GetIndexParameters().Length == 0 && !p.IsDefined(typeof(NotAuthoredAttribute)))]);
    }

    private static object? Copy(object? value, Dictionary<object, object> copies, PropertyInfo property) => value switch
    {
        Entity entity => copies.GetValueOrDefault(entity, entity),
        Array array => CopyArray(array, copies, property),
        IDictionary map => CopyMap(map, copies, property),
        IList { IsReadOnly: true } list => CopyFixedList(list, copies, property),
        IList list => CopyList(list, copies, property),
        Delegate call => Delegate.Combine([.. call.GetInvocationList().Select(one => Rebind(one, copies, property))]),
        ICloneable own and not string => own.Clone(), // copies itself
        _ => value, // numbers, strings, records, assets: shared
    };

    private static Array CopyArray(Array array, Dictionary<object, object> copies, PropertyInfo property)
    {
        var copy = (Array)array.Clone();
        if (!array.GetType().GetElementType()!.IsValueType)
            for (var i = 0; i < copy.Length; i++) copy.SetValue(Copy(copy.GetValue(i), copies, property), i);
        return copy;
    }

    private static IDictionary CopyMap(IDictionary map, Dictionary<object, object> copies, PropertyInfo property)
    {
        var copy = (IDictionary)Activator.CreateInstance(map.GetType())!;
        foreach (DictionaryEntry entry in map) copy.Add(Copy(entry.Key, copies, property)!, Copy(entry.Value, copies, property));
        return copy;
    }

    private static IList CopyList(IList list, Dictionary<object, object> copies, PropertyInfo property)
    {
        var copy = (IList)Activator.CreateInstance(list.GetType())!;
        foreach (var item in list) copy.Add(Copy(item, copies, property));
        return copy;
    }

    /// <summary>Shares an immutable list, unless it refers to objects of the tree.</summary>
    private static object CopyFixedList(IList list, Dictionary<object, object> copies, PropertyInfo property)
    {
        if (!list.Cast<object?>().Any(static item => item is Entity)) return list;
        var element = list.GetType().GetInterfaces().First(static type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(IReadOnlyList<>));
        var copy = Array.CreateInstance(element.GetGenericArguments()[0], list.Count);
        for (var i = 0; i < copy.Length; i++) copy.SetValue(Copy(list[i], copies, property), i);
        return copy;
    }

    /// <summary>Rebinds a handler on a component of the tree to its copy; throws for a lambda that captured something.</summary>
    private static Delegate Rebind(Delegate call, Dictionary<object, object> copies, PropertyInfo property)
    {
        if (call.Target is null) return call;
        if (copies.TryGetValue(call.Target, out var target)) return call.Method.CreateDelegate(call.GetType(), target);
        if (call.Target.GetType().Name.Contains("DisplayClass"))
            throw new InvalidOperationException(
                $"{property.DeclaringType!.Name}.{property.Name}: a lambda that captures variables cannot be cloned; use a component's method.");
        return call;
    }
}
