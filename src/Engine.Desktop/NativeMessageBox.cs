using System.Numerics;
using System.Runtime.InteropServices;
using Farshot.Engine.Assets;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Native message box that needs nothing of the engine but the path of a font, for errors in the engine itself.</summary>
public static partial class NativeMessageBox
{
    private const int Width = 640;
    private const int Height = 260;
    private const int Margin = 30;
    private const int Letters = 0x250; // Latin letters with accents, which paths contain

    /// <summary>Returns true for the first answer. Closing the window counts as the second, which may have no button.</summary>
    public static bool Ask(string title, string text, string detail, string yes, string? no = null)
    {
        NativeLog.Listen();
        Raylib.InitWindow(Width, Height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window could be opened.");
        try
        {
            var (large, small) = (LoadFont(32), LoadFont(20));
            Raylib.SetTargetFPS(30);
            while (!Raylib.WindowShouldClose())
            {
                Raylib.BeginDrawing();
                Raylib.ClearBackground(new(43, 35, 80, 255));
                Write(large, text, Margin, 36, Width - 2 * Margin, Raylib_cs.Color.White);
                Write(small, detail, Margin, 92, Width - 2 * Margin, Raylib_cs.Color.LightGray);
                var isYes = IsClicked(large, yes, Margin, new(255, 166, 26, 255));
                var isNo = no is not null && IsClicked(large, no, 340, new(42, 143, 239, 255));
                Raylib.EndDrawing();
                if (isYes || isNo) return isYes;
            }
            return false;
        }
        finally { Raylib.CloseWindow(); }
    }

    /// <summary>Writes a text to the terminal. On Windows, where the game has none, the system shows it, which needs no OpenGL.</summary>
    public static void Tell(string text)
    {
        Console.Error.WriteLine(text);
        if (OperatingSystem.IsWindows()) _ = MessageBoxW(0, text, "Farshot", 0);
    }

    /// <summary>Loads the game's font, or the library's own when it is missing.</summary>
    private static Font LoadFont(int size)
    {
        try
        {
            var file = File.ReadAllBytes(AssetFolder.PathOf("fonts/Fletch-Bold.ttf")); // on Windows, the library opens no path with letters outside ASCII
            return Raylib.LoadFontFromMemory(".ttf", file, size, [.. Enumerable.Range(' ', Letters)], Letters);
        }
        catch (IOException) { return Raylib.GetFontDefault(); }
    }

    /// <summary>Writes a line, smaller if it is longer than the given width.</summary>
    private static void Write(Font font, string text, float x, float y, float most, Raylib_cs.Color color)
    {
        float size = font.BaseSize;
        size *= MathF.Min(1, most / MathF.Max(1, Raylib.MeasureTextEx(font, text, size, 0).X));
        Raylib.DrawTextEx(font, text, new(x, y), size, 0, color);
    }

    private static bool IsClicked(Font font, string answer, int x, Raylib_cs.Color color)
    {
        Rectangle box = new(x, 160, 270, 64);
        Raylib.DrawRectangleRounded(box, 0.4f, 8, color);
        Write(font, answer, x + (270 - Raylib.MeasureTextEx(font, answer, font.BaseSize, 0).X) / 2, 176, 270, Raylib_cs.Color.White);
        Vector2 mouse = Raylib.GetMousePosition();
        return Raylib.IsMouseButtonReleased(MouseButton.Left) && Raylib.CheckCollisionPointRec(mouse, box);
    }

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint window, string text, string title, uint kind);
}
