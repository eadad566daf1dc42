using System.Reflection;
using System.Text;
using System.Xml.Linq;

namespace Plumefrolic.Release;

/// <summary>Collects the licence texts of the packages whose files are part of a program. The release fails if a text is missing.</summary>
static class Licences
{
    /// <param name="shipped">The files in their package folders.</param>
    /// <returns>A text for each package, sorted by name.</returns>
    public static IEnumerable<(string Package, string Text)> Collect(IEnumerable<string> shipped) =>
        shipped.Select(PackageOf).Distinct().Order(StringComparer.Ordinal).Select(Read);

    /// <summary>Returns the description of the package that contains a file.</summary>
    static string PackageOf(string file)
    {
        for (string? folder = Path.GetDirectoryName(file); folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.EnumerateFiles(folder, "*.nuspec").FirstOrDefault() is { } package) return package;
        throw new InvalidDataException($"{file} doesn't belong to any package.");
    }

    static (string, string) Read(string package)
    {
        XElement about = XDocument.Load(package).Root!.Elements().First();
        string About(string name) => about.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value ?? "";

        string[] texts =
            [.. Directory.EnumerateFiles(Path.GetDirectoryName(package)!).Where(IsLicence).Order(StringComparer.OrdinalIgnoreCase)];
        var all = new StringBuilder($"{About("id")} {About("version")}\n{About("projectUrl")}\n\n");
        if (!texts.Any(text => !IsNotice(text)))
        {
            string holder = About("copyright") is { Length: > 0 } known ? known : $"Copyright (c) {About("authors")}";
            all.Append($"{holder}\n\n{TextOf(About("license")) ?? throw new InvalidDataException(
                $"{About("id")} has no licence text, and Release/Licences has none for '{About("license")}'.")}");
        }
        foreach (string text in texts) all.Append(File.ReadAllText(text).ReplaceLineEndings("\n")).Append('\n');
        return (About("id"), all.ToString());
    }

    static bool IsLicence(string file) =>
        Path.GetFileName(file).StartsWith("licen", StringComparison.OrdinalIgnoreCase) || IsNotice(file);

    /// <summary>Whether a file contains notices about third-party work in a package.</summary>
    static bool IsNotice(string file) => Path.GetFileName(file).Contains("notice", StringComparison.OrdinalIgnoreCase);

    /// <summary>The text of a licence that many packages only name.</summary>
    static string? TextOf(string licence)
    {
        using Stream? text = Assembly.GetExecutingAssembly().GetManifestResourceStream(licence);
        return text is null ? null : new StreamReader(text).ReadToEnd();
    }
}
