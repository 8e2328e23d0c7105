namespace Farshot.Engine;

/// <summary>Base of scene objects and components. They count as missing as soon as <c>Destroy</c> is called.</summary>
public abstract class Entity
{
    public bool IsDestroyed { get; internal set; }

    public abstract void Destroy();
}

public static class EntityExtensions
{
    extension<T>(T? self) where T : class
    {
        /// <summary>The object itself, or null when it is null or destroyed. Test references kept across frames through it.</summary>
        public T? Live => self is Entity { IsDestroyed: true } ? null : self;
    }
}
