using Farshot.Game.Core.Texts;

namespace Farshot.Game.Debugging;

/// <summary>Debug page for checking whether the texts fit into the interface.</summary>
public sealed class TextsDebugger(Localization texts) : CustomDebugger
{
    public override string GetTitle() => "Texts";
    public override int GetOrderIndex() => DebuggerOrdering.Texts;

    public override void SetupScreen(Screen screen) =>
        screen.Toggle("The longest of all languages", texts.IsLongestStringMode, isOn => texts.IsLongestStringMode = isOn);
}
