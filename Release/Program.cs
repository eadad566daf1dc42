/*
 * Packs the content, then creates the archives one after another and prints their paths; the exit
 * code is 2 for wrong arguments and 1 for a failure.
 */
using Plumefrolic.Content;
using Plumefrolic.Release;

// Creates the releases for all given systems, or for all supported ones: `tools/release [SYSTEM ...]`.
TargetPlatform[] platforms = [.. TargetPlatform.All.Where(platform => args.Length == 0 || args.Contains(platform.Name))];
// An unknown name matches no system. A repeated one is refused too: win-x64 given twice yields one
// system for two arguments.
if (platforms.Length < args.Length)
{
    Console.Error.WriteLine($"tools/release [{string.Join("] [", TargetPlatform.All.Select(platform => platform.Name))}]");
    return 2;
}
try
{
    // Comes first because every archive includes the packed content.
    if (new ContentBuilder(ContentFolders.Sources(), ContentFolders.Packed(), Console.Out).Build().Errors.Count > 0) return 1;
    foreach (TargetPlatform platform in platforms) Console.WriteLine(GameRelease.Create(platform));
    return 0;
}
catch (Exception exception) when (exception is PackedFolderException or IOException or UnauthorizedAccessException or InvalidDataException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
