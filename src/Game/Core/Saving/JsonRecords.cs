using Farshot.Engine;
using Newtonsoft.Json;

namespace Farshot.Game.Core.Saving;

/// <summary>Saves that are one record as JSON.</summary>
public static class JsonRecords
{
    extension(DatabaseManager database)
    {
        /// <summary>The record under a key; null when there is none. One that makes no sense is kept under the key with "_bckp" behind it.</summary>
        public T? ReceiveRecord<T>(string key) where T : class
        {
            var text = database.ReceiveString(key);
            if (text.Length == 0) return null;
            try
            {
                if (JsonConvert.DeserializeObject<T>(text) is { } record) return record;
            }
            catch (JsonException error) { Log.Error($"The save {key} makes no sense and starts afresh; the old one is kept as {key}_bckp", error); }
            database.Provide(key + "_bckp", text);
            return null;
        }
    }
}
