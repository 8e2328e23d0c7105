using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Config.Remote;
using Farshot.Game.Items;

namespace Farshot.Game.Tests.Items;

/// <summary>Somebody who starts the whole game again and again, on the same saves, with settings of the test's choice.</summary>
internal sealed class Player : IDisposable
{
    public string Settings { get; } = Directory.CreateTempSubdirectory("settings-").FullName;

    public DataFolder Saves { get; } = new(Directory.CreateTempSubdirectory("saves-").FullName);

    /// <summary>Services of the test's own, which take the place of the game's.</summary>
    public Action<ScopeBuilder> Changes { get; set; } = static _ => { };

    public void Serve(string name, string json) => File.WriteAllText(Path.Combine(Settings, $"{name}.json"), json);

    /// <param name="without">Items that this version of the game does not have.</param>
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
        File.Delete(PathOf("Checksums")); // or it would count as damaged
        File.WriteAllBytes(PathOf(key), content);
    }

    public void Dispose()
    {
        Directory.Delete(Settings, recursive: true);
        Directory.Delete(Saves.Path, recursive: true);
    }

    private string PathOf(string key) => Saves.PathOf($"{key}.database");
}
