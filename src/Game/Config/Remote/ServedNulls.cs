using Newtonsoft.Json.Linq;

namespace Farshot.Game.Config.Remote;

/// <summary>What is served as null is not served, also in the middle of a list: no feature has to reckon with it.</summary>
internal static class ServedNulls
{
    extension(JToken values)
    {
        /// <summary>Takes every null out of these values, and returns them.</summary>
        public JToken WithoutNulls()
        {
            if (values is not JContainer container) return values;
            foreach (var inner in container.Children().ToList())
            {
                if ((inner is JProperty property ? property.Value : inner).Type is JTokenType.Null) inner.Remove();
                else inner.WithoutNulls();
            }
            return values;
        }
    }
}
