using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;

namespace Farshot.Game.Features.Store;

/// <summary>Something that stands on a shelf.</summary>
/// <param name="Name">On the edge of the shelf: how much it is, or the key of its name.</param>
public sealed record Ware(Picture Picture, string Name, Price Price)
{
    /// <summary>The cards in a chest, which can be asked about its contents.</summary>
    public int Cards { get; init; }

    /// <summary>The key of a word of praise, and what fills it.</summary>
    public string? Note { get; init; }
    public IReadOnlyList<object> NoteValues { get; init; } = [];
}
