namespace Farshot.Game.Config.Remote;

/// <summary>
/// Settings that are served as a part of larger ones with a single switch, unless there is a file of their own. There the
/// name of each value begins with what it belongs to.
/// </summary>
/// <param name="bundle">The name of the larger item.</param>
/// <param name="prefix">What the names of the values begin with there.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PartOfAttribute(string bundle, string prefix = "") : Attribute
{
    public string Bundle => bundle;
    public string Prefix => prefix;
}
