using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI;

/// <summary>What a window asks the player. Its texts are keys.</summary>
public sealed record Question(string Title, string Text, string Yes)
{
    /// <summary>How she who asks takes it, and what it is about.</summary>
    public HostMood Mood { get; init; }
    public Picture Topic { get; init; } = SignIcons.Question;

    /// <summary>The other answer; without one there is only one button.</summary>
    public string? No { get; init; }

    /// <summary>What fills the places of the text.</summary>
    public IReadOnlyList<object> Values { get; init; } = [];

    /// <summary>Something between the text and the buttons, and its height.</summary>
    public SceneObject? Content { get; init; }
    public float ContentHeight { get; init; }

    /// <summary>Whether "yes" is possible at the moment it is clicked; if not, its button shakes and the window stays.</summary>
    public Func<bool>? IsYesPossible { get; init; }
}
