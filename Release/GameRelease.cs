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
    const string Program = "Plumefrolic";

    static readonly string Root = Path.GetDirectoryName(ContentFolders.Sources())!;
    static readonly string Releases = Path.Combine(Root, "releases");
    static readonly string Drawing = Path.Combine(ContentFolders.Sources(), "icons", "plumefrolic.svg");

    /// <returns>The path of the archive.</returns>
    public static string Make(TargetPlatform platform)
    {
        string work = Path.Combine(Releases, platform.Name);
        string path = Path.Combine(Releases, $"plumefrolic-{platform.Name}{(platform.IsWindows ? ".zip" : ".tar.gz")}");
        Directory.CreateDirectory(work);
        try
        {
            string program = Path.Combine(work, "program"), icon = Path.Combine(work, "plumefrolic.ico");
            File.WriteAllBytes(icon, GameIcon.Draw(Drawing, ".ico"));
            string[] shipped = Build(platform, program, icon);
            // The archive gets its final name when it is complete, so that nobody can distribute an incomplete one.
            string unfinished = Path.Combine(work, "archive");
            Pack(platform, unfinished, program, shipped);
            File.Move(unfinished, path, overwrite: true);
        }
        finally
        {
            Directory.Delete(work, recursive: true);
        }
        return path;
    }

    static void Pack(TargetPlatform platform, string path, string program, string[] shipped)
    {
        using var archive = new Archive(path, platform.IsWindows);
        AddTexts(archive, Path.Combine(Root, "Release", "Files", platform.Files));
        if (platform.Icon != "") archive.Add(platform.Icon, GameIcon.Draw(Drawing, Path.GetExtension(platform.Icon)));
        AddProgram(archive, program, platform.Home);
        AddContent(archive, platform.Home + "packed/");
        foreach ((string package, string text) in Licences.Collect(shipped))
            archive.Add($"licences/{package}.txt", Encoding.UTF8.GetBytes(text));
        archive.Add("licences/Manrope.txt", Path.Combine(Root, "Engine", "Ui", "Type", "Manrope-OFL.txt"));
    }

    /// <returns>The files of packages that the program contains.</returns>
    static string[] Build(TargetPlatform platform, string program, string icon)
    {
        // Removes the results of an interrupted build, which the next one would consider complete.
        string compiled = Path.Combine(Root, "Desktop", "obj", "Release", "net10.0", platform.Name);
        if (Directory.Exists(compiled)) Directory.Delete(compiled, recursive: true);
        // Uses a separate folder for each system, because otherwise the second one would get the launcher of the first.
        string[] options = ["-p:Configuration=Release", $"-p:RuntimeIdentifier={platform.Name}", "-p:SelfContained=true",
            "-p:AppendRuntimeIdentifierToOutputPath=true"];
        Run(["publish", "Desktop", .. options, "-p:PublishSingleFile=true", "-p:PublishReadyToRun=true",
            "-p:PublishReadyToRunComposite=false",
            "-p:DebugType=none", $"-p:WindowsIcon={(platform.IsWindows ? icon : "")}", "-o", program, "-v", "quiet", "-nologo"]);
        string parts = Run(["msbuild", "Desktop", .. options, "-t:ResolvePackageAssets,ResolveRuntimePackAssets",
            "-getItem:RuntimeCopyLocalItems,NativeCopyLocalItems,RuntimePackAsset"]);
        return [.. JsonDocument.Parse(parts).RootElement.GetProperty("Items").EnumerateObject()
            .SelectMany(static kind => kind.Value.EnumerateArray()).Select(static part => part.GetProperty("FullPath").GetString()!)];
    }

    static string Run(string[] arguments)
    {
        using var build =
            Process.Start(new ProcessStartInfo("dotnet", arguments) { WorkingDirectory = Root, RedirectStandardOutput = true })!;
        string told = build.StandardOutput.ReadToEnd();
        build.WaitForExit();
        return build.ExitCode == 0 ? told : throw new InvalidDataException(told);
    }

    static void AddTexts(Archive archive, string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            string text = File.ReadAllText(file).Replace("{version}", CConst.CL_STR_VERSION_);
            archive.Add(Path.GetRelativePath(folder, file).Replace('\\', '/'), Encoding.UTF8.GetBytes(text),
                runs: text.StartsWith("#!", StringComparison.Ordinal));
        }
    }

    /// <summary>Adds the program and its libraries. All other build results are only useful for developers.</summary>
    static void AddProgram(Archive archive, string folder, string home)
    {
        foreach (string file in Directory.EnumerateFiles(folder)
            .Where(static file => Path.GetExtension(file) is "" or ".exe" or ".dll" or ".so" or ".dylib"))
            archive.Add(home + Path.GetFileName(file), file, runs: Path.GetFileNameWithoutExtension(file) == Program);
    }

    static void AddContent(Archive archive, string home)
    {
        string list = Path.Combine(ContentFolders.Packed(), AssetBundleManifest.FileName);
        archive.Add(home + AssetBundleManifest.FileName, list);
        foreach (BundledFile file in AssetBundleManifest.Read(File.ReadAllBytes(list)).Bundles.SelectMany(static bundle => bundle.Files))
            archive.Add(home + file.Name, Path.Combine(ContentFolders.Packed(), file.Name));
    }
}
