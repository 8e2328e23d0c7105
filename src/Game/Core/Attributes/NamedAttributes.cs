namespace Farshot.Game.Core.Attributes;

// Values that name something, and markers that other features build on.

/// <summary>Names a class of the game: the screen that shows the owner.</summary>
public sealed class TypeAttribute : ValueAttribute<Type?>
{
    public TypeAttribute() { }

    public TypeAttribute(Type type) => Value = type;

    public void SetValue(Type? type)
    {
        if (type != Value) Store(type);
    }

    public override void SetInstance(IAttribute? attribute)
    {
        if (attribute is TypeAttribute other) SetValue(other.Value);
    }
}

/// <summary>The key of a sound or of some music.</summary>
public sealed class AudioKeyAttribute : StringAttribute
{
    public AudioKeyAttribute() { }

    public AudioKeyAttribute(string key) : base(key) { }

    public string Key => Value;
}

/// <summary>The id of something that somebody has chosen for his look. It also takes over a plain text.</summary>
public abstract class CustomizationAttribute : StringAttribute
{
    public string Id => Value;
}

/// <summary>How somebody wears his hair. Like every whole number it needs a maximum before its value.</summary>
public sealed class HairIdAttribute : IntAttribute;

/// <summary>So many seconds.</summary>
public sealed class DurationAttribute : FloatAttribute
{
    public DurationAttribute() { }

    public DurationAttribute(float seconds) : base(seconds) { }
}

/// <summary>Something about the owner has just changed.</summary>
public sealed class ChangedEffectAttribute : AttributeKind;
