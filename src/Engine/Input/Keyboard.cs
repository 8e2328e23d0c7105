namespace Farshot.Engine.Input;

/// <summary>Keyboard input: typed text and function keys, reported by the window or a test and raised during the frame's input.</summary>
public sealed class Keyboard
{
    private readonly Queue<(string? Text, Key Key)> reports = new();

    /// <summary>Text, as the player's keyboard layout produces it.</summary>
    public event Action<string>? Typed;

    /// <summary>A key went down, or repeats itself.</summary>
    public event Action<Key>? Pressed;

    public void Type(string text) => reports.Enqueue((text, default));
    public void Press(Key key) => reports.Enqueue((null, key));

    public void Update()
    {
        while (reports.TryDequeue(out var report))
        {
            if (report.Text is { } text) Typed?.Invoke(text);
            else Pressed?.Invoke(report.Key);
        }
    }
}
