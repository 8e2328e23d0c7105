using System.Diagnostics;
using Farshot.Engine.Storage;
using Xunit;

namespace Farshot.Desktop.Tests;

/// <summary>The published game as a process that is ended by signals, by the loss of its display or for lack of OpenGL 3.3.</summary>
[Collection("One window at a time")]
public sealed class LostSessionTests : IDisposable
{
    private const int MostSeconds = 60;

    private readonly DataFolder data = new(Directory.CreateTempSubdirectory("lost-").FullName);

    public void Dispose() => Directory.Delete(data.Path, recursive: true);

    [Fact]
    public void Game_shuts_down_cleanly_when_the_terminal_closes_or_the_display_is_lost()
    {
        if (!OperatingSystem.IsLinux()) return;
        var free = 1000 + Environment.ProcessId % 50_000; // it would search forever in WSL, where the folder of the displays is read-only
        using var display = Process.Start(new ProcessStartInfo("Xvfb", $":{free} -displayfd 1 -screen 0 600x1000x24 -nolisten tcp -noreset")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        try
        {
            var number = display.StandardOutput.ReadLine()!;
            using (var game = Play(number))
            {
                using var hangUp = Process.Start("sh", ["-c", $"kill -HUP {game.Id}"]);
                Assert.True(game.WaitForExit(TimeSpan.FromSeconds(MostSeconds)));
                Assert.Equal(0, game.ExitCode);
            }
            using (var game = Play(number))
            {
                display.Kill();
                Assert.True(game.WaitForExit(TimeSpan.FromSeconds(MostSeconds)));
                Assert.Contains("The display was lost, and the game is saved", File.ReadAllText(data.PathOf(LogFile.Name)));
            }
        }
        finally { display.Kill(); }
    }

    [Fact]
    public void Player_is_told_that_OpenGL_is_too_old()
    {
        using var game = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Farshot"), ["--mute", "--data", data.Path])
        {
            Environment = { ["MESA_GL_VERSION_OVERRIDE"] = "2.1" },
            RedirectStandardError = true,
        })!;
        if (!game.WaitForExit(TimeSpan.FromSeconds(MostSeconds))) game.Kill(); // the driver ignores the variable
        Assert.Contains("the game needs a screen and OpenGL 3.3", game.StandardError.ReadToEnd());
        Assert.Equal(1, game.ExitCode);
    }

    /// <summary>Starts the game and waits until its window is open.</summary>
    private Process Play(string display)
    {
        var log = data.PathOf(LogFile.Name);
        File.Delete(log);
        // Tests started in the background may ignore the signal, and child processes would inherit that.
        string[] command = ["--default-signal=HUP", Path.Combine(AppContext.BaseDirectory, "Farshot"), "--mute", "--size", "270x480", "--data", data.Path];
        var game = Process.Start(new ProcessStartInfo("env", command)
        {
            Environment = { ["DISPLAY"] = $":{display}" },
        })!;
        Assert.True(SpinWait.SpinUntil(() => File.Exists(log) && Read(log).Contains("State changed"), TimeSpan.FromSeconds(MostSeconds)));
        return game;
    }

    private static string Read(string log)
    {
        using StreamReader reader = new(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }
}
