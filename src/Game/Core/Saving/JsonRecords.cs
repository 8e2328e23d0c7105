using System.Text;
using Farshot.Engine.Storage;

namespace Farshot.Game.Core.Saving;

/// <summary>Helpers for saves that consist of one JSON record.</summary>
public static class JsonRecords
{
    extension(DatabaseManager database)
    {
        /// <summary>The record under a key; null when there is none or it is unreadable.</summary>
        public T? ReceiveRecord<T>(string key) where T : class =>
            database.Receive(key, static bytes => SavedJson.Read<T>(Encoding.UTF8.GetString(bytes)));
    }
}
