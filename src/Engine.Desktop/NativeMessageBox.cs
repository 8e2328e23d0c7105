using System.Numerics;
using Raylib_cs;

namespace Farshot.Engine.Desktop;

/// <summary>Native message box that does not depend on the engine, for errors in the engine itself.</summary>
public static class NativeMessageBox
{
    private const int Width = 640;
    private const int Height = 260;

    /// <summary>Returns true for the first answer. Closing the window counts as the second, which may have no button.</summary>
    public static bool Ask(string title, string text, string detail, string yes, string? no = null)
    {
        NativeLog.Listen();
        Raylib.InitWindow(Width, Height, title);
        if (!Raylib.IsWindowReady()) throw new InvalidOperationException("No window could be opened.");
        try
        {
            Raylib.SetTargetFPS(30);
            while (!Raylib.WindowShouldClose())
            {
                Raylib.BeginDrawing();
                Raylib.ClearBackground(new(43, 35, 80, 255));
                Raylib.DrawText(text, 30, 40, 26, Raylib_cs.Color.White);
                Raylib.DrawText(detail, 30, 90, 10, Raylib_cs.Color.LightGray);
                var isYes = IsClicked(yes, 30, new(255, 166, 26, 255));
                var isNo = no is not null && IsClicked(no, 340, new(42, 143, 239, 255));
                Raylib.EndDrawing();
                if (isYes || isNo) return isYes;
            }
            return false;
        }
        finally { Raylib.CloseWindow(); }
    }

    private static bool IsClicked(string answer, int x, Raylib_cs.Color color)
    {
        Rectangle box = new(x, 160, 270, 64);
        Raylib.DrawRectangleRounded(box, 0.4f, 8, color);
        Raylib.DrawText(answer, x + (270 - Raylib.MeasureText(answer, 30)) / 2, 177, 30, Raylib_cs.Color.White);
        Vector2 mouse = Raylib.GetMousePosition();
        return Raylib.IsMouseButtonReleased(MouseButton.Left) && Raylib.CheckCollisionPointRec(mouse, box);
    }
}
