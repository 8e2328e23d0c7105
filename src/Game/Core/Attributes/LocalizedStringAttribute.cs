namespace Farshot.Game.Core.Attributes;

/// <summary>The key of a translated text. The text itself is asked for anew each time, so it follows the player's language.</summary>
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
