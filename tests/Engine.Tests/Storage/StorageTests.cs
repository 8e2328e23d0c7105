/*
 * Checks that preferences, the claim on the data folder and the log withstand restarts, damaged
 * files and failed writes. Each test works in its own temporary folder, which is deleted
 * afterwards, with its own headless game that collects errors and lines. A second Preferences on
 * the same folder plays the part of the restarted game, as it knows only what is on the disk.
 */
using Farshot.Engine.Storage;
using Xunit;

namespace Farshot.Engine.Tests.Storage;

public sealed class StorageTests : IDisposable
{
    private readonly DataFolder folder = new(Directory.CreateTempSubdirectory("storage-").FullName);
    private readonly HeadlessGame game = new();

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(folder.Path, recursive: true);
    }

    [Fact]
    public void Preferences_survive_a_restart()
    {
        Preferences before = new(folder);
        before.Set("Wins", 12);
        before.Set("Music", -80f);
        // Text that looks like a date must come back letter for letter and not be converted on the
        // way.
        before.Set("Name", "2026-01-01T00:00:00");
        before.Set("Gone", 1);
        before.Remove("Gone");
        before.Set("Seen", true);
        before.SetRecord("Days", new Dictionary<string, int> { ["today"] = 3 });

        // Nothing is awaited or disposed before this, so the changes must already be in the file.
        Preferences after = new(folder);
        Assert.Equal((12, -80f, "2026-01-01T00:00:00"), (after.Get("Wins", 0), after.Get("Music", 0f), after.Get("Name", "")));
        Assert.Equal((false, 7, 7), (after.Has("Gone"), after.Get("Gone", 7), after.Get("Name", 7)));
        Assert.Equal((true, false), (after.Get("Seen", false), after.Get("Wins", true)));
        Assert.Equal(3, after.GetRecord<Dictionary<string, int>>("Days", [])["today"]);
    }

    [Fact]
    public void Invalid_record_does_not_affect_other_preferences() => game.Play(() =>
    {
        Preferences preferences = new(folder);
        // A valid string for the file but not a valid record, so only reading it as a record
        // fails.
        preferences.Set("Days", "{today");
        preferences.Set("Wins", 12);
        Assert.Empty(preferences.GetRecord<Dictionary<string, int>>("Days", []));
        Assert.Equal(12, preferences.Get("Wins", 0));
        Assert.Single(game.Errors);
        return Task.CompletedTask;
    });

    /// <summary>
    /// Content that is cut off, that is valid JSON but not an object, and that is empty.
    /// </summary>
    [Theory]
    [InlineData("{ \"Wins\": 12, ")]
    [InlineData("[1]")]
    [InlineData("")]
    public void Invalid_preferences_file_is_set_aside(string content) => game.Play(async () =>
    {
        File.WriteAllText(folder.PathOf("preferences.json"), content);
        Preferences preferences = new(folder);
        Assert.Equal(3, preferences.Get("Wins", 3));
        preferences.Set("Wins", 4);
        // Gives the write time to reach the disk before another instance reads the file.
        await Wait.Seconds(0.1);
        Assert.Equal(4, new Preferences(folder).Get("Wins", 3));
        Assert.Equal(content, File.ReadAllText(folder.PathOf("preferences.json.broken")));
        Assert.Single(game.Errors);
    });

    [Fact]
    public void Unreadable_preferences_are_not_overwritten_and_their_older_copy_is_used()
    {
        // The second instance replaces the file of the first, which leaves 11 in the older copy
        // and 12 in the file.
        new Preferences(folder).Set("Wins", 11);
        new Preferences(folder).Set("Wins", 12);
        Preferences blind = new(folder);
        // The file is locked only within this block. The first Get falls inside it, so the
        // preferences are read while the file cannot be opened.
        using (File.Open(folder.PathOf("preferences.json"), FileMode.Open, FileAccess.Read, FileShare.None)) game.Loop.Enter(() => Assert.Equal((11, true),
            (blind.Get("Wins", 0), blind.IsUnreadable)));
        // The new value is kept in memory only: the file was merely out of reach, and writing now
        // would destroy its intact 12.
        blind.Set("Wins", 1);
        Assert.Equal((1, 12), (blind.Get("Wins", 0), new Preferences(folder).Get("Wins", 0)));
        Assert.Single(game.Errors);
    }

    [Fact]
    public void Failed_write_keeps_the_old_file_is_logged_once_and_is_retried() => game.Play(async () =>
    {
        Preferences preferences = new(folder);
        preferences.Set("Wins", 1);
        await Wait.Seconds(0.1);
        var path = folder.PathOf("preferences.json");
        // Two writes fail in a row, so the single error below shows that the repeated failure is
        // not logged again.
        for (var wins = 2; wins <= 3; wins++)
        {
            using var held = File.Open(path + ".new", FileMode.Create, FileAccess.Write, FileShare.None); // where the new content would be written
            preferences.Set("Wins", wins);
            await Wait.Seconds(0.1);
        }
        Assert.Equal(3, preferences.Get("Wins", 0));
        Assert.Equal(1, new Preferences(folder).Get("Wins", 0));
        Assert.Contains(path, Assert.Single(game.Errors));
        // The lock ended with the loop, so the write that Dispose tries again succeeds and saves
        // the 3.
        preferences.Dispose();
        Assert.Equal(3, new Preferences(folder).Get("Wins", 0));
    });

    /// <summary>
    /// Broken or missing files give 4 from the older copy. The number that is too large is valid
    /// JSON, so its file is used, but it fits neither int nor long and the default 7 is returned.
    /// </summary>
    [Theory]
    [InlineData("{ \"Wins\": 5", 4)]
    [InlineData("\ufeff{ \"Wins\": 5 }", 5)] // saved by an editor
    [InlineData(null, 4)]
    [InlineData("{ \"Wins\": 123456789012345678901234567890 }", 7)]
    [InlineData("{ \"$type\":,", 4)]
    public void Damaged_preferences_fall_back_to_the_previous_version(string? content, int wins)
    {
        new Preferences(folder).Set("Wins", 4);
        new Preferences(folder).Set("Wins", 5);
        if (content is null) File.Delete(folder.PathOf("preferences.json"));
        else File.WriteAllText(folder.PathOf("preferences.json"), content);
        game.Loop.Enter(() =>
        {
            Preferences preferences = new(folder);
            Assert.Equal((wins, (long)wins), (preferences.Get("Wins", 7), preferences.Get("Wins", 7L)));
        });
    }

    [Fact]
    public void Data_folder_is_locked_by_one_game()
    {
        // The claim lasts until it is disposed, and a second one gets null meanwhile.
        using (folder.TryClaim()) Assert.Null(folder.TryClaim());
        File.SetAttributes(folder.PathOf("in-use"), FileAttributes.ReadOnly); // as in a folder put back from a backup
        using (var next = folder.TryClaim())
        {
            Assert.NotNull(next);
            Assert.Null(folder.TryClaim());
        }
        // Windows does not delete a file that is read-only.
        File.SetAttributes(folder.PathOf("in-use"), FileAttributes.Normal);
        File.Delete(folder.PathOf("in-use"));
        Directory.CreateDirectory(folder.PathOf("in-use")); // like a file that may not be opened, it tells nothing about a running game
        Assert.NotNull(folder.TryClaim());
    }

    [Fact]
    public void Data_folder_can_be_given_with_a_slash_or_be_a_disk()
    {
        // A separator at the end must not be doubled in the paths built from it.
        Assert.Equal(folder.PathOf("log.txt"), new DataFolder(folder.Path + Path.DirectorySeparatorChar).PathOf("log.txt"));
        var disk = Path.GetPathRoot(folder.Path)!;
        Assert.Equal(disk + "log.txt", new DataFolder(disk).PathOf("log.txt"));
        // A dot means the folder itself, which is no file inside it.
        Assert.Throws<ArgumentException>(() => new DataFolder(disk).PathOf("."));
    }

    [Fact]
    public void Unwritable_folder_is_named_in_the_error()
    {
        File.WriteAllText(folder.PathOf("file"), "");
        // A folder cannot be created beneath a plain file, so this fails whatever rights the tests
        // run with.
        DataFolder impossible = new(folder.PathOf("file/data"));
        Assert.Contains(impossible.Path, impossible.FindProblem());
        Assert.Null(folder.FindProblem());
        Assert.NotNull(impossible.TryClaim()); // a process that cannot save cannot damage anything
        Assert.Throws<ArgumentException>(() => folder.PathOf("../elsewhere"));
        using LogFile log = new(impossible, game.Clock, game);
        log.Write(LogLevel.Info, "still heard", null);
        // The file cannot be written, but the line still reaches the game that was passed as the
        // other output.
        Assert.Equal("Info: still heard", game.Lines[^1]);
    }

    [Fact]
    public void Log_of_the_previous_run_is_kept()
    {
        // With three runs the kept log has to be replaced once: it must hold the second run and
        // not remain at the first.
        foreach (var run in new[] { "first", "second", "third" })
        {
            using LogFile log = new(folder, game.Clock);
            // Half of a surrogate pair has no valid encoding, and must not keep the following
            // lines from being written.
            log.Write(LogLevel.Info, "half a smile: \ud83d", null);
            log.Write(LogLevel.Error, $"{run} run", new InvalidOperationException("too far"));
        }
        Assert.EndsWith("12:00:00.000 Error   third run: System.InvalidOperationException: too far", File.ReadAllText(folder.PathOf("log.txt")).TrimEnd());
        Assert.Contains("second run", File.ReadAllText(folder.PathOf("log-before.txt")));
    }
}
