using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Farshot.Game.App.Ads.Network;

public sealed record NobraAdInfo(string Name, string Id, string AdFormat, double Revenue, string CreativeId)
{
    internal static NobraAdInfo From(JObject values) =>
        new(Text(values, "name"), Text(values, "id"), Text(values, "adFormat"), Number(values, "revenue", 0), Text(values, "creativeId"));

    internal static string Text(JObject values, string key) =>
        values[key] is JValue { Value: { } value } ? Convert.ToString(value, CultureInfo.InvariantCulture)! : "";

    internal static double Number(JObject values, string key, double fallback) =>
        double.TryParse(Text(values, key), NumberStyles.Any, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    internal static bool Flag(JObject values, string key, bool fallback) => bool.TryParse(Text(values, key), out var flag) ? flag : fallback;
}

public sealed record NobraErrorInfo(int Code, string Message)
{
    internal static NobraErrorInfo From(JObject values) => new((int)NobraAdInfo.Number(values, "errorCode", -1), NobraAdInfo.Text(values, "errorMessage"));
}
