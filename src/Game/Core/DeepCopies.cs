using Newtonsoft.Json;

namespace Farshot.Game.Core;

public static class DeepCopies
{
    private static readonly JsonSerializerSettings Whole = new() { ObjectCreationHandling = ObjectCreationHandling.Replace };

    extension<T>(T settings) where T : class
    {
        /// <summary>A copy of settings that shares nothing with them: it can be changed, or kept while they change.</summary>
        public T DeepCopy() => JsonConvert.DeserializeObject<T>(JsonConvert.SerializeObject(settings), Whole)!;
    }
}
