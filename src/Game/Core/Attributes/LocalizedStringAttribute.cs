namespace Farshot.Game.Core.Attributes;

/// <summary>The key of a translated text. The text itself is asked for anew each time, so it follows the player's language.</summary>
public class LocalizedStringAttribute : ValueAttribute<string>
{
    public LocalizedStringAttribute() : this("") { }

    public LocalizedStringAttribute(string key) => Value = key;

    public string LocalizationKey => Value;

    public string Translate(ILocalization localization) => localization.GetTranslation(Value);

    public virtual void SetValue(string key)
    {
        if (Value.Length == 0 || key != Value) Store(key);
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is LocalizedStringAttribute other) SetValue(other.Value);
    }
}

public class LocalizedNameAttribute : LocalizedStringAttribute
{
    public LocalizedNameAttribute() { }

    public LocalizedNameAttribute(string key) : base(key) { }
}

/// <summary>A name for places with little room.</summary>
public sealed class LocalizedShortNameAttribute : LocalizedNameAttribute
{
    public LocalizedShortNameAttribute() { }

    public LocalizedShortNameAttribute(string key) : base(key) { }
}

public sealed class LocalizedDescriptionAttribute : LocalizedStringAttribute
{
    public LocalizedDescriptionAttribute() { }

    public LocalizedDescriptionAttribute(string key) : base(key) { }
}
