namespace Farshot.Game.Core.Attributes;

/// <summary>A text without translation.</summary>
public class StringAttribute : ValueAttribute<string>
{
    public StringAttribute() : this("") { }

    public StringAttribute(string value) => Value = value;

    public virtual void SetValue(string value)
    {
        if (Value.Length == 0 || value != Value) Store(value);
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is StringAttribute other) SetValue(other.Value);
    }
}

/// <summary>The id of an item, a level or an offer, compared by its text.</summary>
public sealed class IdAttribute : StringAttribute, IEquatable<IdAttribute>
{
    public IdAttribute() { }

    public IdAttribute(string id) : base(id) { }

    public bool Equals(IdAttribute? other) => other?.Value == Value;
    public override bool Equals(object? other) => Equals(other as IdAttribute);
    public override int GetHashCode() => Value.GetHashCode();
}

/// <summary>A name without translation: a currency, a token, a person.</summary>
public sealed class NameAttribute : StringAttribute
{
    public NameAttribute() { }

    public NameAttribute(string name) : base(name) { }
}
