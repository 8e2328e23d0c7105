using System.Text.RegularExpressions;
using Farshot.Game.Core;
using Farshot.Game.Core.Attributes;
using Farshot.Game.Items.Rewards;
using Farshot.Game.Quests;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Farshot.Game.Features.DailyTasks;

/// <summary>
/// Whitelist of the types in a save of daily tasks. Each object and list is saved with its type name. Save files can be edited, so no other
/// type may be created from them. Namespaces do not matter: saves of older versions contain only short names.
/// </summary>
public sealed partial class SavedTypes : ISerializationBinder
{
    public static readonly JsonSerializerSettings Settings = new()
    {
        TypeNameHandling = TypeNameHandling.All,
        SerializationBinder = new SavedTypes(),
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    private static readonly Type[] Kinds = [typeof(Condition), typeof(IBehaviour), typeof(ItemTypeAttribute), typeof(IReward)];

    private static readonly Type[] Records =
    [
        typeof(DailyTasksConfig), typeof(DailyTask), typeof(SemiLocalizedString), typeof(DailyTasksConfig.DifficultData), typeof(DailyTasksConfig.DailyTaskReward),
        typeof(List<DailyTask>), typeof(List<Condition>), typeof(List<SemiLocalizedString>),
        typeof(Dictionary<int, DailyTasksConfig.DifficultData>), typeof(Dictionary<int, DailyTasksConfig.DailyTaskReward>),
    ];

    private readonly Lazy<Dictionary<string, Type>> types = new(static () => typeof(SavedTypes).Assembly.GetTypes()
        .Where(static type => type is { IsAbstract: false, IsGenericType: false } && Array.Exists(Kinds, kind => kind.IsAssignableFrom(type)))
        .Concat(Records).ToDictionary(static type => Shorten(type.FullName!)));

    public Type BindToType(string? assemblyName, string typeName) =>
        types.Value.TryGetValue(Shorten(typeName), out var type) ? type : throw new JsonSerializationException($"A save cannot hold a {typeName}.");

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        var saved = Array.Find(Records, IsSameList) ?? serializedType; // arrays and other lists are read back as the one in the whitelist
        (assemblyName, typeName) = (saved.Assembly.GetName().Name, AssemblyDetails.Replace(saved.FullName!, ""));

        bool IsSameList(Type record) => Array.Exists(record.GetInterfaces(), kind =>
            kind.IsGenericType && kind.GetGenericTypeDefinition() == typeof(IReadOnlyList<>) && kind.IsAssignableFrom(serializedType));
    }

    /// <summary>Removes namespaces and assemblies, also those of generic arguments.</summary>
    private static string Shorten(string name) => Qualifiers.Replace(name, "");

    [GeneratedRegex(@", Version=[^\]]*")] private static partial Regex AssemblyDetails { get; }
    [GeneratedRegex(@"(?<![\w.])[\w.]+[.+]|,[^\[\]]*")] private static partial Regex Qualifiers { get; }
}
