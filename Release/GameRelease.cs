/*
 * Create draws the icon, lets Build publish the program with the dotnet command, lets Pack fill
 * the archive, and moves the result to its final place. Build also returns the package files, from
 * which Pack finds the licences to include. The content must have been packed before, because
 * AddContent reads its manifest. A failed build or a missing licence throws an exception, so an
 * archive from an earlier run stays as it was.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using AssetBundles;
using Plumefrolic.Content;
using pv;

namespace Plumefrolic.Release;

/// <summary>
/// Creates the release for one system: the program with its dependencies, its content, its icon, and third-party licences.
/// </summary>
static class GameRelease
{
    /// <summary>
    /// Must equal the name of the published executable, because AddProgram uses it to decide which
    /// file may be executed.
    /// </summary>
    const string ProgramName = "Plumefrolic";

    static readonly string RepositoryFolder = Path.GetDirectoryName(ContentFolders.Sources())!;
    static readonly string ReleasesFolder = Path.Combine(RepositoryFolder, "releases");
    static readonly string IconDrawing = Path.Combine(ContentFolders.Sources(), "icons", "plumefrolic.svg");

    /// <returns>The path of the archive.</returns>
    public static string Create(TargetPlatform platform)
    {
        string workFolder = Path.Combine(ReleasesFolder, platform.Name);
        // For win-x64 this is releases/plumefrolic-win-x64.zip. It lies outside the work folder,
        // which is deleted at the end.
        string archivePath = Path.Combine(ReleasesFolder, $"plumefrolic-{platform.Name}{(platform.IsWindows ? ".zip" : ".tar.gz")}");
        Directory.CreateDirectory(workFolder);
        try
        {
            string publishedFolder = Path.Combine(workFolder, "program"), icon = Path.Combine(workFolder, "plumefrolic.ico");
            File.WriteAllBytes(icon, GameIcon.Draw(IconDrawing, ".ico"));
            string[] packageFiles = Build(platform, publishedFolder, icon);
            // The archive gets its final name when it is complete, so that nobody can distribute an incomplete one.
            string unfinishedArchive = Path.Combine(workFolder, "archive");
            // Pack has closed the archive when it returns; moving it earlier would publish an
            // unfinished file.
            Pack(platform, unfinishedArchive, publishedFolder, packageFiles);
            File.Move(unfinishedArchive, archivePath, overwrite: true);
        }
        finally
        {
            Directory.Delete(workFolder, recursive: true);
        }
        return archivePath;
    }

    static void Pack(TargetPlatform platform, string archivePath, string publishedFolder, string[] packageFiles)
    {
        using var archive = new Archive(archivePath, platform.IsWindows);
        AddTexts(archive, Path.Combine(RepositoryFolder, "Release", "Files", platform.FilesFolder));
        // The extension selects the format: .png for Linux, .icns for macOS. The path is empty for
        // Windows, where Build puts the icon into the program.
        if (platform.IconPath != "") archive.Add(platform.IconPath, GameIcon.Draw(IconDrawing, Path.GetExtension(platform.IconPath)));
        AddProgram(archive, publishedFolder, platform.ProgramFolder);
        AddContent(archive, platform.ProgramFolder + "packed/");
        foreach ((string package, string text) in Licences.Collect(packageFiles))
            archive.Add($"licences/{package}.txt", Encoding.UTF8.GetBytes(text));
        // This text comes from the repository and not from a package, so Licences.Collect can't
        // find it.
        archive.Add("licences/Manrope.txt", Path.Combine(RepositoryFolder, "Engine", "Ui", "Type", "Manrope-OFL.txt"));
    }

    /// <returns>The files of packages that the program contains.</returns>
    static string[] Build(TargetPlatform platform, string publishedFolder, string icon)
    {
        // Removes the results of an interrupted build, which the next one would consider complete.
        string intermediateFolder = Path.Combine(RepositoryFolder, "Desktop", "obj", "Release", "net10.0", platform.Name);
        // The path repeats the configuration, target framework and system of the build. It must
        // change together with the project's framework, or nothing is deleted and no error
        // appears.
        if (Directory.Exists(intermediateFolder)) Directory.Delete(intermediateFolder, recursive: true);
        // Uses a separate folder for each system, because otherwise the second one would get the launcher of the first.
        string[] options = ["-p:Configuration=Release", $"-p:RuntimeIdentifier={platform.Name}", "-p:SelfContained=true",
            "-p:AppendRuntimeIdentifierToOutputPath=true"];
        Run(["publish", "Desktop", .. options, "-p:PublishSingleFile=true", "-p:PublishReadyToRun=true",
            "-p:PublishReadyToRunComposite=false",
            "-p:DebugType=none", $"-p:WindowsIcon={(platform.IsWindows ? icon : "")}", "-o", publishedFolder, "-v", "quiet", "-nologo"]);
        // The published folder can't tell which packages were used, since a single-file program
        // absorbs its managed libraries. This asks the build instead, with the same options,
        // because the packages depend on the system and on self-containment.
        string packageItems = Run(["msbuild", "Desktop", .. options, "-t:ResolvePackageAssets,ResolveRuntimePackAssets",
            "-getItem:RuntimeCopyLocalItems,NativeCopyLocalItems,RuntimePackAsset"]);
        // The output is JSON: "Items" has an array for each requested kind, and the elements carry
        // the file's path as "FullPath".
        return [.. JsonDocument.Parse(packageItems).RootElement.GetProperty("Items").EnumerateObject()
            .SelectMany(static kind => kind.Value.EnumerateArray()).Select(static part => part.GetProperty("FullPath").GetString()!)];
    }

    static string Run(string[] arguments)
    {
        using var build =
            Process.Start(new ProcessStartInfo("dotnet", arguments)
            {
                WorkingDirectory = RepositoryFolder, RedirectStandardOutput = true
            })!;
        // Must come before waiting: a build that fills the pipe would otherwise never exit. Errors
        // are part of this output, so it serves as the exception's message.
        string output = build.StandardOutput.ReadToEnd();
        build.WaitForExit();
        return build.ExitCode == 0 ? output : throw new InvalidDataException(output);
    }

    static void AddTexts(Archive archive, string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            // Every file in the folder is treated as text, so a binary file would be damaged here.
            string text = File.ReadAllText(file).Replace("{version}", CConst.CL_STR_VERSION_);
            // Archives use forward slashes on all systems. A script is recognised by its first two
            // characters, because Windows has no permission to copy from.
            archive.Add(Path.GetRelativePath(folder, file).Replace('\\', '/'), Encoding.UTF8.GetBytes(text),
                isExecutable: text.StartsWith("#!", StringComparison.Ordinal));
        }
    }

    /// <summary>Adds the program and its libraries. All other build results are only useful for developers.</summary>
    static void AddProgram(Archive archive, string folder, string programFolder)
    {
        // The program has no extension on Linux and macOS and .exe on Windows; without its
        // extension, the name is the same. Subfolders aren't searched.
        foreach (string file in Directory.EnumerateFiles(folder)
            .Where(static file => Path.GetExtension(file) is "" or ".exe" or ".dll" or ".so" or ".dylib"))
            archive.Add(programFolder + Path.GetFileName(file), file, isExecutable: Path.GetFileNameWithoutExtension(file) == ProgramName);
    }

    static void AddContent(Archive archive, string programFolder)
    {
        string manifestFile = Path.Combine(ContentFolders.Packed(), AssetBundleManifest.FileName);
        archive.Add(programFolder + AssetBundleManifest.FileName, manifestFile);
        // Takes the names from the manifest instead of listing the folder, so that leftover files
        // stay out. A listed file that doesn't exist stops the release.
        foreach (BundledFile file in AssetBundleManifest.Read(File.ReadAllBytes(manifestFile))
            .Bundles.SelectMany(static bundle => bundle.Files))
            archive.Add(programFolder + file.Name, Path.Combine(ContentFolders.Packed(), file.Name));
    }
}
