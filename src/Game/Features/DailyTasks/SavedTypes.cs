using Farshot.Game.Core.Attributes;
using Farshot.Game.Quests;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>
/// Whitelist of the types in a save of daily tasks, with short names: conditions, navigation and item kinds. Save files can be
/// edited, so no other type may be created from them.
/// </summary>
public sealed class SavedTypes : ISerializationBinder
{
    public static readonly JsonSerializerSettings Settings = new()
    {
        SerializationBinder = new SavedTypes(),
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    private static readonly Type[] Kinds = [typeof(Condition), typeof(IBehaviour), typeof(ItemTypeAttribute)];

    private readonly Lazy<Dictionary<string, Type>> types = new(static () => typeof(SavedTypes).Assembly.GetTypes()
        .Where(static type => type is { IsAbstract: false, IsGenericType: false } && Array.Exists(Kinds, kind => kind.IsAssignableFrom(type)))
        .ToDictionary(static type => type.Name));

    public Type BindToType(string? assemblyName, string typeName) =>
        types.Value.TryGetValue(typeName, out var type) ? type : throw new JsonSerializationException($"A save cannot hold a {typeName}.");

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) => (assemblyName, typeName) = (null, serializedType.Name);
}
