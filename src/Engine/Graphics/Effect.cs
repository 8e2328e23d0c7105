using System.Numerics;

namespace Farshot.Engine.Graphics;

/// <summary>Base of the transparent effects made of small quads: particles, trails, lines, decals.</summary>
public abstract class Effect : Drawable
{
    /// <summary>Emitted light; with 0 it is lit by the surroundings and covers what is behind.</summary>
    public float Glow { get; set; }

    /// <summary>The clock of the animation: unscaled effects continue while the game is slowed down or paused.</summary>
    public Clock Clock { get; set; }

    /// <summary>Distance from the camera at the last sorting: the farthest effects are drawn first.</summary>
    internal float Distance { get; set; }

    protected float Delta => Stage.DeltaOf(Clock);

    public virtual float DistanceFrom(Vector3 eye) => Vector3.Distance(Transform.WorldPosition, eye);

    /// <summary>Adds the effect's quads for a camera.</summary>
    public abstract void Draw(QuadBatch quads, in View view);
}
