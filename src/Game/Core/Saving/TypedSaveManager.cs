using System.Text;
using Farshot.Engine.Storage;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Saving;

/// <summary>Base of save managers with a JSON record.</summary>
public abstract class TypedSaveManager<T>(DatabaseManager database) : SaveManager<T>(database), IDatabaseClientString where T : class, new()
{
    public string GetData() => JsonConvert.SerializeObject(SaveData);

    protected override T? Read(byte[] bytes) => SavedJson.Read<T>(Encoding.UTF8.GetString(bytes));
}
