/*
 * Plays one short career into a temporary folder, then on each run copies it, harms a single save
 * in the copy and starts games on the result to see whether the progress is still there.
 * DamageAndLook drives this: Play fills the career once, the Damages table supplies the kinds of
 * harm in turn, and IsThere gives the verdict. A damage may hand back a disposable that keeps it
 * in force, so the first check runs under it and the later ones after its release.
 */
using Farshot.Engine;
using Farshot.Engine.Storage;
using Farshot.Game;
using Farshot.Game.Config.Remote;
using Farshot.Game.Core;
using Farshot.Game.Core.Events;
using Farshot.Game.Core.Saving;
using Farshot.Game.Items.Inventory;
using Farshot.Game.Match.Progress;

namespace Farshot.Benchmarks;

/// <summary>
/// Robustness test of the saves: damages those of a short career in all the ways of disks, backups and other programs, and starts the
/// game twice after each. The latest progress may be missing; a lost career, at either start, is a failure.
/// </summary>
internal static class DamagedSaves
{
    /// <summary>
    /// IsThere accepts one win less than this: after 20 wins, at least 19 wins and 1900 money must
    /// remain.
    /// </summary>
    private const int Wins = 20;

    private static readonly (string Name, Func<string, Random, IDisposable?> Do)[] Damages =
    [
        ("cut off", static (path, random) => Change(path, bytes => bytes[..random.Next(bytes.Length)])),
        ("flipped bit", static (path, random) => Change(path, bytes =>
        {
            // Toggles exactly one bit: a shift of 3 gives the mask 8. The file must not be empty,
            // or the index is out of range.
            bytes[random.Next(bytes.Length)] ^= (byte)(1 << random.Next(8));
            return bytes;
        })),
        ("zeros", static (path, _) => Change(path, static bytes => new byte[bytes.Length])),
        ("missing", static (path, _) => Delete(path)),
        ("folder in its place", static (path, _) =>
        {
            // The file has to go first, since a directory cannot be created under the name of an
            // existing file.
            Delete(path);
            Directory.CreateDirectory(path);
            return null;
        }),
        ("held", static (path, _) => File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None)),
    ];

    /// <summary>Returns whether every career was preserved.</summary>
    public static bool DamageAndLook(int runs)
    {
        var career = Directory.CreateTempSubdirectory("career-").FullName;
        using (var game = Start(career)) Play(game);
        Random random = new(1);
        SortedDictionary<string, (int Runs, int Lost)> table = [];
        // Keeps only saves that have a "-before" sibling. The siblings themselves drop out unless
        // a "-before-before" file exists for them.
        string[] saves = [.. Directory.GetFiles(career, "*.database").Where(static path => File.Exists(path.Replace(".database", "-before.database")))];
        for (var run = 0; run < runs; run++)
        {
            var (name, damage) = Damages[run % Damages.Length];
            var folder = Directory.CreateTempSubdirectory("damaged-").FullName;
            foreach (var file in Directory.GetFiles(career)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            // With six damages, runs 0 to 5 harm GamesProgress in each way once, runs 6 to 11 harm
            // randomly drawn saves, and so on alternately.
            var save = Path.GetFileName(run / Damages.Length % 2 == 0 ? "GamesProgress.database" : saves[random.Next(saves.Length)]);
            var isLost = false;
            using (damage(Path.Combine(folder, save), random))
            {
                try { isLost = !IsThere(folder); }
                catch (SaveHeldException) { } // the player is asked to try again
            }
            // Runs after the damage is released. The second start catches a first one that looked
            // fine but left bad files behind; it is skipped if the first already fails.
            isLost |= !IsThere(folder) || !IsThere(folder);
            if (isLost) Console.WriteLine($"Lost after damage: {save}, {name}");
            var (count, lost) = table.GetValueOrDefault(name);
            table[name] = (count + 1, lost + (isLost ? 1 : 0));
            Directory.Delete(folder, recursive: true);
        }
        Directory.Delete(career, recursive: true);
        foreach (var (name, (count, lost)) in table) Console.WriteLine($"{count} careers with a save {name}: {lost} lost");
        return table.Values.All(static row => row.Lost == 0);
    }

    private static HeadlessGame Start(string folder)
    {
        HeadlessGame game = new(data: new DataFolder(folder));
        game.Host.Install(GameScope.Install);
        return game;
    }

    private static void Play(HeadlessGame game)
    {
        for (var win = 0; win < Wins; win++)
        {
            game.Loop.Enter(() =>
            {
                game.Get<GameplayManager>().AddWin(null, "", 100, 3, GameType.Regular);
                game.Get<InventoryManager>().AddItem("Money", 100, new("Test"));
            });
            game.Step(60);
        }
        game.Quit();
    }

    /// <summary>Returns whether everything except the last win and its money is there.</summary>
    private static bool IsThere(string folder)
    {
        using var game = Start(folder);
        game.Step(60);
        return game.Get<GameplayManager>().GlobalGamesWon >= Wins - 1
            && game.Get<InventoryManager>().MoneyWallet.Balance >= 100 * (Wins - 1);
    }

    /// <summary>
    /// The null result tells the caller's using statement that nothing has to be released.
    /// </summary>
    private static IDisposable? Change(string path, Func<byte[], byte[]> change)
    {
        File.WriteAllBytes(path, change(File.ReadAllBytes(path)));
        return null;
    }

    private static IDisposable? Delete(string path)
    {
        File.Delete(path);
        return null;
    }
}
