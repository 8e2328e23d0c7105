using Farshot.Engine;
using Farshot.Game.UI.Screens;

namespace Farshot.Game.Features.ActionTournament.Screens;

/// <summary>Input filter for the tournament's screens: handles one press at a time, and ignores others within a few frames or while a screen is busy.</summary>
public sealed class ActionsTournamentEventBus(UIService ui)
{
    private const int FramesBlocked = 3;

    private readonly CountedLock holds = new();

    public bool IsBlocked => holds.IsHeld;

    /// <summary>Handles a button press, unless another one is still being handled.</summary>
    public void Press(Action handle)
    {
        if (IsBlocked) return;
        var block = Block();
        try { handle(); }
        finally { Release(block).Forget(); }
    }

    /// <summary>Blocks all input until the result is disposed.</summary>
    public IDisposable Block() => new Both(holds.Take(), ui.Block());

    private static async Task Release(IDisposable block)
    {
        using (block)
            for (var frame = 0; frame < FramesBlocked; frame++) await Wait.NextFrame();
    }

    private sealed record Both(IDisposable Hold, IDisposable Block) : IDisposable
    {
        public void Dispose()
        {
            Hold.Dispose();
            Block.Dispose();
        }
    }
}
