using Farshot.Engine.Input;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Keyboard input of the window.</summary>
internal sealed class KeyInput(Keyboard keyboard)
{
    private static readonly (KeyboardKey Pressed, Key Means)[] Keys =
    [
        (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Escape, Key.Escape), (KeyboardKey.Tab, Key.Tab),
        (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End),
    ];

    public void Read()
    {
        var isCommand = Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl) || Raylib.IsKeyDown(KeyboardKey.LeftSuper);
        for (var key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed()) // also a key that was released within the same frame
        {
            if (isCommand && key == (int)KeyboardKey.V && Raylib.GetClipboardText_() is { Length: > 0 } copied) keyboard.Type(copied);
            else if (Writes(key)) TypeNextLetter(); // in the order of the keys: Backspace must not erase a letter that was typed after it
            foreach (var (pressed, means) in Keys)
                if (key == (int)pressed) keyboard.Press(means);
        }
        while (TypeNextLetter()) { } // letters of held keys
        foreach (var (pressed, means) in Keys)
            if (means is not Key.Escape && Raylib.IsKeyPressedRepeat(pressed)) keyboard.Press(means); // a held Escape closes one screen, not all
    }

    private static bool Writes(int key) => key <= byte.MaxValue || (KeyboardKey)key is >= KeyboardKey.Kp0 and <= KeyboardKey.KpAdd;

    private bool TypeNextLetter()
    {
        var letter = Raylib.GetCharPressed();
        if (letter != 0) keyboard.Type(char.ConvertFromUtf32(letter));
        return letter != 0;
    }
}
