using System.Diagnostics;
using Plumefrolic.Content;

// Packs the authored content: `dotnet run -c Release --project Content [-- --all]`.
var watch = Stopwatch.StartNew();
var builder = new ContentBuilder(ContentFolders.Sources(), ContentFolders.Packed(), Console.Out) { ForAuthors = true };
try
{
    PackResult result = builder.Build(everything: args.Contains("--all"));
    Console.WriteLine(
        $"content: {result.PackedCount} packed, {result.UpToDateCount} up to date, {result.Errors.Count} errors, {watch.Elapsed.TotalSeconds:0.0} s");
    return result.Errors.Count == 0 ? 0 : 1;
}
catch (PackedFolderException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
