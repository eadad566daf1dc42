using System.Reflection;
using System.Text;
using System.Xml.Linq;

namespace Plumefrolic.Release;

/// <summary>Collects the licence texts of the packages whose files are part of a program. The release fails if a text is missing.</summary>
static class Licences
{
    /// <param name="packageFiles">The files in their package folders.</param>
    /// <returns>A text for each package, sorted by name.</returns>
    public static IEnumerable<(string Package, string Text)> Collect(IEnumerable<string> packageFiles) =>
        packageFiles.Select(FindPackageDescription).Distinct().Order(StringComparer.Ordinal).Select(ReadLicence);

    /// <summary>Returns the description of the package that contains a file.</summary>
    static string FindPackageDescription(string file)
    {
        for (string? folder = Path.GetDirectoryName(file); folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.EnumerateFiles(folder, "*.nuspec").FirstOrDefault() is { } packageDescription) return packageDescription;
        throw new InvalidDataException($"{file} doesn't belong to any package.");
    }

    static (string, string) ReadLicence(string packageDescription)
    {
        XElement metadata = XDocument.Load(packageDescription).Root!.Elements().First();
        string GetMetadata(string name) => metadata.Elements().FirstOrDefault(element => element.Name.LocalName == name)?.Value ?? "";

        string[] licenceFiles =
            [.. Directory.EnumerateFiles(Path.GetDirectoryName(packageDescription)!).Where(IsLicence)
                .Order(StringComparer.OrdinalIgnoreCase)];
        var result = new StringBuilder($"{GetMetadata("id")} {GetMetadata("version")}\n{GetMetadata("projectUrl")}\n\n");
        if (!licenceFiles.Any(licenceFile => !IsNotice(licenceFile)))
        {
            string copyrightLine = GetMetadata("copyright") is { Length: > 0 } copyright ? copyright
                : $"Copyright (c) {GetMetadata("authors")}";
            result.Append($"{copyrightLine}\n\n{FindStandardText(GetMetadata("license")) ?? throw new InvalidDataException(
                $"{GetMetadata("id")} has no licence text, and Release/Licences has none for '{GetMetadata("license")}'.")}");
        }
        foreach (string licenceFile in licenceFiles) result.Append(File.ReadAllText(licenceFile).ReplaceLineEndings("\n")).Append('\n');
        return (GetMetadata("id"), result.ToString());
    }

    static bool IsLicence(string file) =>
        Path.GetFileName(file).StartsWith("licen", StringComparison.OrdinalIgnoreCase) || IsNotice(file);

    /// <summary>Whether a file contains notices about third-party work in a package.</summary>
    static bool IsNotice(string file) => Path.GetFileName(file).Contains("notice", StringComparison.OrdinalIgnoreCase);

    /// <summary>The text of a licence that many packages only name.</summary>
    static string? FindStandardText(string licence)
    {
        using Stream? resource = Assembly.GetExecutingAssembly().GetManifestResourceStream(licence);
        return resource is null ? null : new StreamReader(resource).ReadToEnd();
    }
}
