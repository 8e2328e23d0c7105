namespace Farshot.Engine.Input;

/// <summary>
/// Keyboard input: typed text and function keys. The window or a test reports it, and the events are raised in the input step of the frame.
/// </summary>
public sealed class Keyboard
{
    private readonly Queue<(string? Text, Key Key)> reports = new();

    /// <summary>Raised with the text of the player's keyboard layout.</summary>
    public event Action<string>? Typed;

    /// <summary>Raised when a key is pressed, and while it repeats.</summary>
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
