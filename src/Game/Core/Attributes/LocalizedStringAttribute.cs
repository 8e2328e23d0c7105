namespace Farshot.Game.Core.Attributes;

/// <summary>The key of a translated text. The text is looked up at each access, so it follows the language.</summary>
public class LocalizedStringAttribute : ValueAttribute<string>
{
    public LocalizedStringAttribute() : this("") { }

    public LocalizedStringAttribute(string key) => Value = key;

    public string LocalizationKey => Value;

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
