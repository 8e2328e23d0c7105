namespace Farshot.Game.Core.Attributes;

/// <summary>One value of one kind, filed under a tag in an <see cref="AttributeBag"/>.</summary>
public interface IAttribute
{
    /// <summary>What a bag stores when this is added: the attribute itself, or a copy for kinds that count.</summary>
    IAttribute GetInstance();

    /// <summary>Takes over the value of another attribute of its kind; anything else is ignored.</summary>
    void SetInstance(IAttribute? attribute);

    /// <summary>A new attribute with this one's value and nobody listening.</summary>
    IAttribute CopyInstance();
}
