using Farshot.Engine;
using Farshot.Engine.Canvas;
using Farshot.Game.UI.Kit;
using Farshot.Game.UI.Kit.Icons;

namespace Farshot.Game.UI;

/// <summary>Contents of a dialog with a question. Its texts are localization keys.</summary>
public sealed record Question(string Title, string Text, string Yes)
{
    /// <summary>The trainer's mood, and a picture of the topic.</summary>
    public TrainerMood Mood { get; init; }
    public Picture Topic { get; init; } = SignIcons.Question;

    /// <summary>The negative answer; null for a dialog with a single button.</summary>
    public string? No { get; init; }

    /// <summary>The answer of the back key; null if the player has to choose. The only answer is always available to it.</summary>
    public bool? BackKeyAnswer { get; init; } = false;

    /// <summary>Arguments of the text.</summary>
    public IReadOnlyList<object> Values { get; init; } = [];

    /// <summary>Additional content between the text and the buttons, and its height.</summary>
    public SceneObject? Content { get; init; }
    public float ContentHeight { get; init; }

    /// <summary>Checked when "yes" is clicked; if it returns false, the button shakes and the dialog stays open.</summary>
    public Func<bool>? IsYesPossible { get; init; }
}
