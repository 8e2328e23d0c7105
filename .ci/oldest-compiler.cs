// The compiler of SDK 10.0.100, to be called by a build in place of the installed one. It writes errors and no program.
#:package Microsoft.CodeAnalysis.CSharp
#:property AssemblyName=oldest-compiler
#:property PublishAot=false
#:property TieredPGO=false
#:property UseAppHost=true

using System.Reflection;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;

var project = CSharpCommandLineParser.Default.Parse(args, Environment.CurrentDirectory, sdkDirectory: null);
var files = project.SourceFiles.AsParallel().Select(file => CSharpSyntaxTree.ParseText(File.ReadAllText(file.Path), project.ParseOptions, file.Path));
var references = project.MetadataReferences.Select(library => MetadataReference.CreateFromFile(library.Reference, library.Properties));
var generators = project.AnalyzerReferences.SelectMany(library => new AnalyzerFileReference(library.FilePath, new Loader()).GetGenerators(LanguageNames.CSharp));
var written = CSharpCompilation.Create(project.CompilationName, files, references, project.CompilationOptions);
CSharpGeneratorDriver.Create(generators, parseOptions: project.ParseOptions).RunGeneratorsAndUpdateCompilation(written, out var complete, out _);
var errors = complete.GetDiagnostics().Where(found => found.Severity == DiagnosticSeverity.Error && !found.IsSuppressed).ToArray();
foreach (var error in errors) Console.WriteLine(error);
return errors.Length > 0 ? 1 : 0;

internal sealed class Loader : IAnalyzerAssemblyLoader
{
    public void AddDependencyLocation(string path) { }

    public Assembly LoadFromPath(string path) => Assembly.LoadFrom(path);
}
