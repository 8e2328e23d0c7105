using System.Text.RegularExpressions;
using System.Xml.Linq;
using Xunit;

namespace Farshot.Game.Tests;

/// <summary>
/// Dependency rules of the assemblies: the program may use all, Engine.Desktop and Game only the engine, and the engine none of them.
/// </summary>
public class ArchitectureTests
{
    private static readonly string Source = Path.Combine(RepositoryRoot(), "src");

    [Theory]
    [InlineData("Engine", "")]
    [InlineData("Engine.Desktop", "Engine")]
    [InlineData("Game", "Engine")]
    [InlineData("Desktop", "Engine Engine.Desktop Game")]
    public void Projects_only_reference_allowed_projects(string project, string known)
    {
        var references = XDocument.Load(Path.Combine(Source, project, $"{project}.csproj")).Descendants("ProjectReference")
            .Select(reference => Path.GetFileNameWithoutExtension(reference.Attribute("Include")!.Value.Replace('\\', '/')));
        Assert.Equal(known, string.Join(" ", references.Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void Namespace_matches_the_folder()
    {
        var strays =
            from project in Directory.GetDirectories(Source)
            from file in Directory.GetFiles(project, "*.cs", SearchOption.AllDirectories)
            let folder = Path.GetRelativePath(Source, Path.GetDirectoryName(file)!)
            where !folder.Split(Path.DirectorySeparatorChar).Any(static part => part is "bin" or "obj")
            let expected = $"namespace Farshot.{folder.Replace(Path.DirectorySeparatorChar, '.')};"
            let found = File.ReadLines(file).FirstOrDefault(static line => line.StartsWith("namespace "))
            where found is not null && found != expected
            select $"{Path.GetRelativePath(Source, file)}: {found}";
        Assert.Empty(strays);
    }

    /// <summary>An area may use itself and those before it, but no feature may use another one. Files outside the areas connect them.</summary>
    [Fact]
    public void Game_areas_only_use_areas_above_them()
    {
        string[] areas = ["Core", "Config", "Feedback", "Publisher", "UI", "App", "Items", "Shop", "Combat", "Modes", "Match", "Menu", "Quests", "Events",
            "Features", "Debugging"];
        var game = Path.Combine(Source, "Game");
        var upward =
            from area in Directory.GetDirectories(game)
            let level = Array.IndexOf(areas, Path.GetFileName(area))
            where Path.GetFileName(area) is not ("bin" or "obj")
            from file in Directory.GetFiles(area, "*.cs", SearchOption.AllDirectories)
            let place = Path.GetRelativePath(game, file).Split(Path.DirectorySeparatorChar)
            from line in File.ReadLines(file)
            let used = Regex.Match(line, @"^using (?:static |\w+ = )?Farshot\.Game\.(\w+)(?:\.(\w+))?")
            where used.Success && (Array.IndexOf(areas, used.Groups[1].Value) > level
                || place[0] == "Features" && used.Groups[1].Value == "Features" && used.Groups[2].Value != place[1])
            select $"{string.Join('/', place)}: {line}";
        Assert.Empty(upward);
    }

    /// <summary>Layers of the engine: a folder may use those before it. The root folder, which all may use, uses none.</summary>
    [Fact]
    public void Engine_folders_only_use_lower_layers()
    {
        string[] floors = [".", "Storage", "Input", "Tweens", "Text", "Models", "Assets", "Animation", "Physics", "Navigation", "Cameras", "Audio", "Canvas",
            "Graphics", "Hosting"];
        var engine = Path.Combine(Source, "Engine");
        var upward =
            from file in Directory.GetFiles(engine, "*.cs", SearchOption.AllDirectories)
            let folder = Path.GetRelativePath(engine, Path.GetDirectoryName(file)!)
            where folder.Split(Path.DirectorySeparatorChar)[0] is not ("bin" or "obj")
            from line in File.ReadLines(file)
            let used = Regex.Match(line, @"^using (?:static |\w+ = )?Farshot\.Engine\.(\w+)")
            where used.Success && Array.IndexOf(floors, used.Groups[1].Value) > Array.IndexOf(floors, folder)
            select $"{folder}/{Path.GetFileName(file)}: {line}";
        Assert.Empty(upward);
    }

    /// <summary>Checks that paths in the guides exist, and that names match the code.</summary>
    [Theory]
    [InlineData("README.md")]
    [InlineData("docs/developing.md")]
    public void Everything_named_in_a_guide_exists(string guide)
    {
        var root = RepositoryRoot();
        var words = Regex.Matches(File.ReadAllText(Path.Combine(root, guide)), @"`[^`\n]+`|^    \S.*$", RegexOptions.Multiline)
            .SelectMany(static quote => Regex.Matches(quote.Value, @"[\w./]+")).Select(static word => word.Value).ToList();
        Assert.All(words.Where(static word => word.Contains('/') && !word.StartsWith("out/")), path => Assert.True(Path.Exists(Path.Combine(root, path))));

        var code = new[] { "src", "tests" }.SelectMany(folder => Directory.GetFiles(Path.Combine(root, folder), "*.cs", SearchOption.AllDirectories))
            .SelectMany(static file => Regex.Matches(File.ReadAllText(file), @"\w+").Select(static word => word.Value)).ToHashSet();
        Assert.Empty(words.Where(static word => char.IsUpper(word[0])).SelectMany(static word => word.Split('.', StringSplitOptions.RemoveEmptyEntries)).Except(code));
    }

    [Fact]
    public void Third_party_notices_name_every_package()
    {
        var notices = File.ReadAllText(Path.Combine(RepositoryRoot(), "THIRD-PARTY.md"));
        var packages = Directory.GetDirectories(Source).SelectMany(static project => Directory.GetFiles(project, "*.csproj"))
            .SelectMany(static project => XDocument.Load(project).Descendants("PackageReference")).Select(static package => package.Attribute("Include")!.Value);
        Assert.All(packages.Select(static name => name.Split(".NativeAssets")[0]).Distinct(), name => Assert.Contains(name, notices));
    }

    private static string RepositoryRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Farshot.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside the repository.");
        return folder;
    }
}
