using System.Security.Cryptography;
using System.Text;
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game.Core;
using Farshot.Game.Core.Saving;
using Farshot.Game.Core.Scheduling;
using Farshot.Game.Tests.Items;
using MessagePack;
using Xunit;

namespace Farshot.Game.Tests.Core;

public sealed class SavingTests : IDisposable
{
    private readonly DataFolder folder = new(Path.Combine(Path.GetTempPath(), $"saving-{Guid.NewGuid():N}"));

    public void Dispose()
    {
        if (Directory.Exists(folder.Path)) Directory.Delete(folder.Path, recursive: true);
    }

    private sealed class Purse
    {
        public int Coins { get; set; } = 5;
    }

    private sealed class PurseSave(DatabaseManager database) : TypedSaveManager<Purse>(database)
    {
        protected override string Key => "purse";
    }

    [MessagePackObject]
    public sealed class Quiver
    {
        [Key(0)] public int Arrows { get; set; } = 3;
    }

    private sealed class QuiverSave(DatabaseManager database) : MessagePackSaveManager<Quiver>(database)
    {
        protected override string Key => "quiver";
    }

    /// <summary>Starts the game again with the same folder.</summary>
    private HeadlessGame Start(out PurseSave save)
    {
        HeadlessGame game = new(data: folder);
        game.Host.Install(CoreInstaller.Install, services =>
        {
            services.Add<PurseSave>();
            services.Add<QuiverSave>();
        });
        save = game.Get<PurseSave>();
        return game;
    }

    private string FileOf(string key) => folder.PathOf(key + ".database");

    [Fact]
    public void Change_is_on_disk_within_a_second_and_survives_a_killed_process()
    {
        var killed = Start(out var save);
        save.SaveData.Coins = 12;
        save.Save();
        save.SaveData.Coins = 13; // the data is read when it is written
        killed.Step(60);
        Start(out var next);
        Assert.Equal(13, next.SaveData.Coins);
    }

    /// <summary>Save folders are shared as archives, which can contain symbolic links.</summary>
    [Fact]
    public void Links_in_the_data_folder_change_no_file_elsewhere()
    {
        if (OperatingSystem.IsWindows()) return; // archives create none there
        using ReturningPlayer player = new();
        var diary = Path.Combine(player.Settings, "diary.txt");
        File.WriteAllText(diary, "Dear diary");
        foreach (var name in new[] { "preferences.json.new", "Leagues-tmp.database", "events.jsonl" })
            File.CreateSymbolicLink(player.Saves.PathOf(name), diary);
        using (var game = player.Start()) game.Quit();
        Assert.Equal("Dear diary", File.ReadAllText(diary));

        var other = Path.Combine(player.Settings, "other.database");
        File.WriteAllText(other, "of another program");
        Directory.CreateSymbolicLink(player.Saves.PathOf("backup"), player.Settings);
        player.PutSave("Journal", MessagePackSerializer.Serialize(new Dictionary<string, byte[]> { ["backup/other"] = [1] }));
        using (var game = player.Start()) game.Quit();
        using (var game = player.Start()) game.Get<DatabaseManager>().DeleteAllGameSaves();
        Assert.Equal("of another program", File.ReadAllText(other));
    }

    [Fact]
    public void Saves_changed_together_stay_consistent_if_the_process_is_killed_between_two_files()
    {
        var killed = Start(out var save);
        Directory.CreateDirectory(folder.Path);
        using (File.Open(FileOf("purse-tmp"), FileMode.Create, FileAccess.Write, FileShare.None)) // makes writing this file fail
        {
            save.SaveData.Coins = 12;
            save.Save();
            killed.Get<DatabaseManager>().Provide("bought", "a quiver");
            killed.Step(20); // one pass
        }
        Assert.Equal(("a quiver", false), (File.ReadAllText(FileOf("bought")), File.Exists(FileOf("purse"))));
        var game = Start(out var next);
        Assert.Equal(12, next.SaveData.Coins);
        game.Step(60);
        Assert.Equal(["Checksums", "bought", "purse"],
            Directory.GetFiles(folder.Path).Select(Path.GetFileNameWithoutExtension).Where(static name => !name!.Contains('-')).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Nothing_is_written_before_the_journal()
    {
        using var game = Start(out var save);
        Directory.CreateDirectory(folder.Path);
        using (File.Open(FileOf("Journal-tmp"), FileMode.Create, FileAccess.Write, FileShare.None))
        {
            save.Save();
            game.Get<DatabaseManager>().Provide("bought", "a quiver");
            game.Step(20);
            Assert.Equal((false, false), (File.Exists(FileOf("purse")), File.Exists(FileOf("bought"))));
        }
    }

    [Fact]
    public void Save_deleted_while_files_are_written_stays_deleted()
    {
        using var game = Start(out _);
        var database = game.Get<DatabaseManager>();
        game.Loop.Enter(() =>
        {
            database.Provide("news", "a spear");
            database.FlushPendingAsync().Forget();
            database.Delete("news");
        });
        game.Step(60);
        Assert.False(File.Exists(FileOf("news")));
    }

    [Fact]
    public void Change_right_before_quitting_is_saved()
    {
        using (Start(out var save))
        {
            save.SaveData.Coins = 40;
            save.Save();
        }
        using (Start(out var next)) Assert.Equal(40, next.SaveData.Coins);
    }

    [Theory]
    [InlineData("{ broken")]
    [InlineData("null")]
    public void Unreadable_save_is_backed_up_and_replaced_by_a_new_one(string text)
    {
        Directory.CreateDirectory(folder.Path);
        File.WriteAllText(FileOf("purse"), text);
        using (Start(out var save)) Assert.Equal(5, save.SaveData.Coins);
        Assert.Equal(text, File.ReadAllText(FileOf("purse_bckp")));
        Assert.Equal("{\"Coins\":5}", File.ReadAllText(FileOf("purse")));
    }

    [Theory]
    [InlineData("{\"Coins\":4")] // truncated
    [InlineData("{\"$type\":,\"Coins\":4}")] // makes the parser itself fail
    [InlineData("{\"$type\":\"x\",\"Coins\":99999999999999999999}")]
    [InlineData("")]
    public void Damaged_save_falls_back_to_the_previous_version(string text)
    {
        using (var game = Start(out var save))
        {
            foreach (var coins in new[] { 40, 41 })
            {
                save.SaveData.Coins = coins;
                save.Save();
                game.Step(60);
            }
        }
        for (var time = 0; time < 2; time++) // a save that was read is safe itself
        {
            File.WriteAllText(FileOf("purse"), text);
            using var game = Start(out var next);
            Assert.Equal((40, true), (next.SaveData.Coins, game.Get<DatabaseManager>().IsDamaged));
            next.Save();
            game.Step(60);
            next.Save();
        }
    }

    [Fact]
    public void Save_that_the_disk_cannot_read_is_reported_and_kept_once()
    {
        Directory.CreateDirectory(folder.Path);
        using (var file = File.Create(FileOf("purse"))) file.SetLength(200_000_000); // refused like a bad sector
        foreach (var isDamaged in new[] { true, false })
        {
            using var game = Start(out var save);
            save.Save();
            Assert.Equal(isDamaged, game.Get<DatabaseManager>().IsDamaged);
        }
        Assert.Equal(["purse_bckp.database"], Directory.GetFiles(folder.Path, "*_bckp*").Select(Path.GetFileName));
    }

    [Fact]
    public void Backup_in_a_subfolder_is_left_alone_until_all_data_is_deleted()
    {
        var backup = Directory.CreateDirectory(folder.PathOf("backup")).FullName;
        File.WriteAllText(Path.Combine(backup, "purse-before.database"), "{\"Coins\":40}");
        var closed = Directory.CreateDirectory(folder.PathOf("another user's"));
        if (!OperatingSystem.IsWindows()) closed.UnixFileMode = UnixFileMode.None;
        using (var game = Start(out _))
        {
            game.Step(60);
            Assert.Single(Directory.GetFiles(backup));
            Assert.False(game.Get<DatabaseManager>().IsDamaged);
            game.Get<DatabaseManager>().DeleteAllGameSaves();
        }
        Assert.Empty(Directory.GetFiles(backup));
        closed.Delete();
    }

    [Fact]
    public void Save_edited_by_hand_counts_without_the_checksums()
    {
        Save(40);
        Save(41);
        File.WriteAllText(FileOf("purse"), "{\"Coins\":41}", Encoding.UTF8); // with a byte-order mark, which is no change
        Assert.Equal((41, false), Load());
        File.WriteAllText(FileOf("purse"), "{\"Coins\":99}", Encoding.UTF8);
        File.Delete(FileOf("Checksums"));
        Assert.Equal((99, false), Load());
        File.WriteAllText(FileOf("purse"), "{\"Coins\":100}");
        Assert.Equal((99, true), Load());
        File.WriteAllText(FileOf("Checksums"), $"{Convert.ToHexString(SHA256.HashData("forged"u8).AsSpan(0, 8))}\nforged");
        Assert.Equal((99, false), Load());

        void Save(int coins)
        {
            using var game = Start(out var save);
            save.SaveData.Coins = coins;
            save.Save();
        }

        (int, bool) Load()
        {
            using var game = Start(out var save);
            save.Save();
            return (save.SaveData.Coins, game.Get<DatabaseManager>().IsDamaged);
        }
    }

    [Fact]
    public void Player_is_told_of_a_damaged_save()
    {
        Directory.CreateDirectory(folder.Path);
        File.WriteAllText(FileOf("GamesProgress"), "{ broken");
        using HeadlessGame game = new(data: folder);
        game.Host.Install(GameScope.Install);
        var states = game.Get<GameStateManager>();
        game.Loop.Enter(() =>
        {
            states.SetState(GameState.MainMenu);
            states.TriggerMainMenuEntered();
        });
        game.Step(90);
        Assert.True(game.Shows("A save was damaged"));
    }

    [Theory]
    [InlineData("{\"Coins\":4")] // truncated
    [InlineData("{\"Coinz\":41}")] // a flipped bit in a name: valid, but without coins
    [InlineData("{\"Coins\":45}")]
    [InlineData(null)]
    [InlineData("", true)]
    public void Save_restored_from_a_copy_gets_a_copy_of_its_own(string? text, bool isFolder = false)
    {
        using (var game = Start(out var save))
        {
            foreach (var coins in new[] { 40, 41 })
            {
                save.SaveData.Coins = coins;
                save.Save();
                game.Step(60);
            }
        }
        File.Delete(FileOf("purse"));
        if (isFolder) Directory.CreateDirectory(FileOf("purse"));
        else if (text is not null) File.WriteAllText(FileOf("purse"), text);
        foreach (var isDamaged in new[] { true, false })
        {
            using var game = Start(out var next);
            Assert.Equal((40, isDamaged), (next.SaveData.Coins, game.Get<DatabaseManager>().IsDamaged));
        }
    }

    [Fact]
    public void Save_locked_by_another_program_is_never_overwritten()
    {
        using (Start(out var save))
        {
            save.SaveData.Coins = 40;
            save.Save();
        }
        using (File.Open(FileOf("purse"), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Equal(FileOf("purse"), Assert.Throws<SaveHeldException>(() => Start(out _)).Path);
        using (Start(out var next)) Assert.Equal(40, next.SaveData.Coins);
    }

    [Fact]
    public void Save_that_a_cloud_program_cannot_download_yet_is_never_overwritten()
    {
        if (!OperatingSystem.IsLinux()) return;
        using (Start(out var save))
        {
            save.SaveData.Coins = 40;
            save.Save();
        }
        var online = FileOf("purse") + ".online";
        File.Move(FileOf("purse"), online);
        File.CreateSymbolicLink(FileOf("purse"), "/proc/self/mem"); // can be opened, but not read
        Assert.Equal(FileOf("purse"), Assert.Throws<SaveHeldException>(() => Start(out _)).Path);
        File.Move(online, FileOf("purse"), overwrite: true);
        using (Start(out var next)) Assert.Equal(40, next.SaveData.Coins);
    }

    [Theory]
    [InlineData("Journal")]
    [InlineData("Checksums")]
    [InlineData("purse-tmp")]
    public void Folder_with_the_name_of_a_save_file_does_not_stop_saving(string name)
    {
        Directory.CreateDirectory(FileOf(name));
        using (var game = Start(out var save))
        {
            save.SaveData.Coins = 40;
            save.Save();
            game.Get<QuiverSave>().Save();
            game.Step(60);
            Assert.Empty(game.Errors);
        }
        using (Start(out var next)) Assert.Equal(40, next.SaveData.Coins);
    }

    [Fact]
    public void Saves_deleted_while_the_game_runs_are_written_again()
    {
        using (Start(out var save))
        {
            save.SaveData.Coins = 40;
            save.Save();
        }
        using (var game = Start(out _))
        {
            Directory.Delete(folder.Path, recursive: true);
            game.Get<QuiverSave>().Save();
            game.Step(60);
        }
        using (Start(out var next)) Assert.Equal(40, next.SaveData.Coins);
    }

    [Fact]
    public void Deleted_saves_stay_deleted()
    {
        using (var game = Start(out var save))
        {
            save.SaveData.Coins = 40;
            save.Save();
            game.Step(60);
            game.Get<DatabaseManager>().DeleteAllGameSaves();
            save.Save();
            game.Step(60);
        }
        using (Start(out var next)) Assert.Equal(5, next.SaveData.Coins);
    }

    [Fact]
    public void Quitting_waits_for_a_slow_disk()
    {
        var game = Start(out var save);
        game.Loop.Tasks.WorksInline = false;
        game.Loop.Tasks.MostBlockedMilliseconds = 1;
        game.Loop.Enter(() => game.Get<DatabaseManager>().Provide("large", new byte[50_000_000]));
        game.Step(60);
        SpinWait.SpinUntil(() => File.Exists(FileOf("large-tmp")), 5000);
        save.SaveData.Coins = 40;
        save.Save();
        game.Dispose();
        Assert.Equal("{\"Coins\":40}", File.ReadAllText(FileOf("purse")));
    }

    [Fact]
    public void Change_during_a_write_is_written_by_the_next_one()
    {
        using var game = Start(out _);
        game.Loop.Tasks.WorksInline = false;
        var database = game.Get<DatabaseManager>();
        database.Provide("large", new byte[50_000_000]);
        StepUntil(() => File.Exists(FileOf("large-tmp")) || File.Exists(FileOf("large")));
        database.Provide("large", [7]);
        StepUntil(() => new FileInfo(FileOf("large")) is { Exists: true, Length: 1 });

        void StepUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
        {
            game.Step();
            return condition();
        }, 60_000));
    }

    [Theory]
    [InlineData(new byte[] { 0xc1, 7, 7 }, true)]
    [InlineData(new byte[] { 0x91, 0xa1, 0x78 }, true)] // a letter instead of a number
    [InlineData(new byte[0], false)]
    public void Damaged_binary_save_is_replaced_by_a_new_one(byte[] bytes, bool isKept)
    {
        Directory.CreateDirectory(folder.Path);
        File.WriteAllBytes(FileOf("quiver"), bytes);
        using (var game = Start(out _)) Assert.Equal(3, game.Get<QuiverSave>().SaveData.Arrows);
        Assert.Equal(isKept, File.Exists(FileOf("quiver_bckp")));
        Assert.Equal([0x91, 3], File.ReadAllBytes(FileOf("quiver")));
    }

    [Fact]
    public void Saving_before_the_first_read_loses_nothing()
    {
        Directory.CreateDirectory(folder.Path);
        File.WriteAllText(FileOf("purse"), "{\"Coins\":40}");
        using (Start(out var save)) save.Save();
        Assert.Equal("{\"Coins\":40}", File.ReadAllText(FileOf("purse")));
    }

    [Fact]
    public void Unwritable_folder_gives_one_error_and_is_retried()
    {
        File.WriteAllText(folder.Path, "a file where the folder should be");
        var game = Start(out var save);
        save.SaveData.Coins = 7;
        save.Save();
        game.Step(200);
        Assert.Single(game.Errors);
        File.Delete(folder.Path);
        game.Step(60);
        Assert.Equal("{\"Coins\":7}", File.ReadAllText(FileOf("purse")));
    }

    [Fact]
    public void Failing_save_provider_is_retried_and_does_not_block_the_others()
    {
        var game = Start(out var save);
        Stubborn stubborn = new() { Fails = true };
        var isSaved = true;
        game.Play(async () =>
        {
            var database = game.Get<DatabaseManager>();
            database.Provide(stubborn);
            save.Save();
            isSaved = await database.FlushPendingAsync();
        });
        game.Step(120);
        Assert.False(isSaved);
        Assert.Single(game.Errors);
        Assert.True(File.Exists(FileOf("purse")));
        stubborn.Fails = false;
        game.Step(60);
        Assert.Equal("at last", File.ReadAllText(FileOf("stubborn")));
    }

    private sealed class Stubborn : IDatabaseClientString
    {
        public bool Fails { get; set; }
        public string Id => "stubborn";
        public string DatabaseKey => "stubborn";
        public string GetData() => Fails ? throw new InvalidOperationException("not now") : "at last";
    }
}
