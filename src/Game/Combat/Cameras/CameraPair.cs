using Farshot.Engine;
using Farshot.Engine.Cameras;

namespace Farshot.Game.Combat.Cameras;

/// <summary>Two cameras for the same moment of a duel: the second has a wider view, for matches in which the fighters walk.</summary>
public readonly record struct CameraPair(VirtualCamera? Default, VirtualCamera? Movement = null)
{
    public IEnumerable<VirtualCamera> All
    {
        get
        {
            if (Default.Live is { } usual) yield return usual;
            if (Movement.Live is { } wide) yield return wide;
        }
    }

    public VirtualCamera? Resolve(bool useMovement) => useMovement && Movement.Live is { } wide ? wide : Default.Live;
}
