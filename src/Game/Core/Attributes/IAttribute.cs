namespace Farshot.Game.Core.Attributes;

/// <summary>One value of one kind, filed under a tag in an <see cref="AttributeBag"/>.</summary>
public interface IAttribute
{
    /// <summary>The instance that a bag stores: the attribute itself, or a copy for kinds that count.</summary>
    IAttribute GetInstance();

    /// <summary>Copies the value of another attribute of the same kind; others are ignored.</summary>
    void SetInstance(IAttribute? attribute);

    /// <summary>A copy with the same value and without listeners.</summary>
    IAttribute CopyInstance();
}
