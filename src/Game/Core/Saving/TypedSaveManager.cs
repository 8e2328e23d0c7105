using System.Text;
using Farshot.Engine.Storage;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Saving;

/// <summary>Base of save managers with a JSON record.</summary>
public abstract class TypedSaveManager<T>(DatabaseManager database) : SaveManager<T>(database), IDatabaseClientString where T : class, new()
{
    /// <summary>Whether the file also names the types. They are never read.</summary>
    protected virtual TypeNameHandling TypeNames => TypeNameHandling.None;

    public string GetData() => JsonConvert.SerializeObject(SaveData, new JsonSerializerSettings { TypeNameHandling = TypeNames });

    protected override T? Read(byte[] bytes) => SavedJson.Read<T>(Encoding.UTF8.GetString(bytes));
}
