namespace Farshot.Engine.Canvas;

public static class TransformExtensions
{
    extension(Transform transform)
    {
        /// <summary>The rectangle of an interface object; null in the world.</summary>
        public Placement? Placement => transform.Layout as Placement;
    }
}
