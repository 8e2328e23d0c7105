using System.Reflection;
using Farshot.Engine.Assets;
using Farshot.Game.Config.Remote;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;

namespace Farshot.Game.Tests.Config;

/// <summary>Validates the shipped settings strictly: the game ignores unknown names in served settings, so a typo would go unnoticed.</summary>
public class ServedSettingsTests
{
    public static TheoryData<string> Files =>
        [.. Directory.EnumerateFiles(AssetFolder.PathOf("settings"), "*.json", SearchOption.AllDirectories)
            .Select(static file => Path.GetFileNameWithoutExtension(file)!).Distinct()];

    [Theory, MemberData(nameof(Files))]
    public void Shipped_settings_only_contain_known_fields(string name)
    {
        var kinds = typeof(BaseRemoteConfig).Assembly.GetTypes();
        if (kinds.Select(static type => type.GetCustomAttribute<PartOfAttribute>()).Where(part => part?.Bundle == name).ToList() is { Count: > 0 } parts)
        {
            var bundle = JObject.Parse(File.ReadAllText(AssetFolder.PathOf($"settings/{name}.json")));
            Assert.All(bundle.Properties(),
                value => Assert.True(value.Name == "IsEnabled" || parts.Exists(part => part!.Prefix.Length > 0 && value.Name.StartsWith(part.Prefix)),
                value.Name));
            return;
        }
        var kind = Assert.Single(kinds, type => type.Name == name);
        foreach (var file in Directory.EnumerateFiles(AssetFolder.PathOf("settings"), $"{name}.json", SearchOption.AllDirectories))
        {
            var values = JObject.Parse(File.ReadAllText(file));
            if (kind.IsSubclassOf(typeof(JsonRemoteConfig)))
            {
                Assert.Subset(new HashSet<string> { "IsEnabled", "Version", "JsonText" },
                    values.Properties().Select(static property => property.Name).ToHashSet());
                values = values["JsonText"] as JObject ?? [];
            }
            using var reader = values.CreateReader();
            JsonSerializer.Create(new() { MissingMemberHandling = MissingMemberHandling.Error, ObjectCreationHandling = ObjectCreationHandling.Replace })
                .Populate(reader, Activator.CreateInstance(kind)!);
        }
    }
}
