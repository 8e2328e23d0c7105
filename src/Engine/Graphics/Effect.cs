using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Something see-through made of small quads: particles, trails, lines, marks on the ground.</summary>
public abstract class Effect : Drawable
{
    /// <summary>How bright it shines by itself; 0 takes the light of the place and covers what is behind.</summary>
    public float Glow { get; set; }

    /// <summary>Unscaled effects go on while the game is slowed or paused.</summary>
    public Clock Clock { get; set; }

    /// <summary>How far it lies from the camera, as of the last sorting: the farthest are drawn first.</summary>
    internal float Distance { get; set; }

    protected float Delta => Stage.DeltaOf(Clock);

    public virtual float DistanceFrom(Vector3 eye) => Vector3.Distance(Transform.WorldPosition, eye);

    /// <summary>Adds its quads as they look from a camera.</summary>
    public abstract void Draw(QuadBatch quads, in View view);
}
