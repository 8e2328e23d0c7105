using System.Xml.Linq;
using Xunit;

namespace Farshot.Game.Tests;

/// <summary>The arrows of the house: the program knows all, engine-desktop and game know only the engine, the engine knows nobody.</summary>
public class ArchitectureTests
{
    private static readonly string Source = Path.Combine(RepositoryRoot(), "src");

    [Theory]
    [InlineData("Engine", "")]
    [InlineData("Engine.Desktop", "Engine")]
    [InlineData("Game", "Engine")]
    [InlineData("Desktop", "Engine Engine.Desktop Game")]
    public void A_project_refers_only_to_what_it_may_know(string project, string known)
    {
        var references = XDocument.Load(Path.Combine(Source, project, $"{project}.csproj")).Descendants("ProjectReference")
            .Select(reference => Path.GetFileNameWithoutExtension(reference.Attribute("Include")!.Value.Replace('\\', '/')));
        Assert.Equal(known, string.Join(" ", references.Order(StringComparer.Ordinal)));
    }

    [Fact]
    public void A_namespace_is_the_folder_of_its_file()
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

    private static string RepositoryRoot()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Farshot.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The tests run outside the repository.");
        return folder;
    }
}
