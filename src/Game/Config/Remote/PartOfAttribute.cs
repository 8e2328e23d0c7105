namespace Farshot.Game.Config.Remote;

/// <summary>
/// Marks settings that may be served as fields of a larger item. The names of these fields share a prefix. A file of the settings' own
/// takes precedence, unless the larger item lies in a later folder.
/// </summary>
/// <param name="bundle">The name of the larger item.</param>
/// <param name="prefix">The prefix of the field names.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PartOfAttribute(string bundle, string prefix = "") : Attribute
{
    public string Bundle => bundle;
    public string Prefix => prefix;
}
