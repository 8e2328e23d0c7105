using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items;

namespace Farshot.Game.Tests.Items;

/// <summary>Test fixture: starts the whole game repeatedly with the same saves, and with settings of the test.</summary>
internal sealed class Player : IDisposable
{
    public string Settings { get; } = Directory.CreateTempSubdirectory("settings-").FullName;

    public DataFolder Saves { get; } = new(Directory.CreateTempSubdirectory("saves-").FullName);

    /// <summary>Services of the test that replace the game's.</summary>
    public Action<ScopeBuilder> Changes { get; set; } = static _ => { };

    public void Serve(string name, string json) => File.WriteAllText(Path.Combine(Settings, $"{name}.json"), json);

    /// <param name="without">Items that do not exist in this version of the game.</param>
    public HeadlessGame Start(params string[] without)
    {
        HeadlessGame game = new(data: Saves);
        var table = ItemsTable.Load();
        foreach (var id in without) table.Equipment.Remove(id);
        game.Host.Install(GameScope.Install, services => services.Add(new SettingsFolders(Settings)), services => services.Add(table), Changes);
        return game;
    }

    public byte[] Save(string key) => File.ReadAllBytes(PathOf(key));

    public void PutSave(string key, ReadOnlySpan<byte> content)
    {
        File.Delete(PathOf("Checksums")); // otherwise it would count as damaged
        File.WriteAllBytes(PathOf(key), content);
    }

    public void Dispose()
    {
        Directory.Delete(Settings, recursive: true);
        Directory.Delete(Saves.Path, recursive: true);
    }

    private string PathOf(string key) => Saves.PathOf($"{key}.database");
}
