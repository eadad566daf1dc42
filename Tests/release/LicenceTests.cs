using Plumefrolic.Release;

namespace Plumefrolic.Tests;

public sealed class LicenceTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-packages-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    string Package(string name, string licence, string? text = null)
    {
        string library = Path.Combine(folder, name, "lib", "net10.0", name + ".dll");
        Directory.CreateDirectory(Path.GetDirectoryName(library)!);
        File.WriteAllText(Path.Combine(folder, name, name + ".nuspec"), $"""
            <package xmlns="http://schemas.microsoft.com/packaging/2012/06/nuspec.xsd"><metadata>
              <id>{name}</id><version>1.0</version><authors>Ada</authors><license type="expression">{licence}</license>
            </metadata></package>
            """);
        File.WriteAllText(Path.Combine(folder, name, "THIRD-PARTY-NOTICES.txt"), "with the work of Bo");
        if (text is not null) File.WriteAllText(Path.Combine(folder, name, "LICENSE.md"), text);
        return library;
    }

    [Fact]
    public void Each_package_includes_its_licence_text_or_the_one_it_names()
    {
        string odd = Package("Odd", "Odd-1.0", "Do what is odd."), plain = Package("Plain", "MIT");
        (string Package, string Text)[] all = [.. Licences.Collect([plain, odd, plain])];

        Assert.Equal(["Odd", "Plain"], all.Select(licence => licence.Package));
        Assert.Contains("Do what is odd.", all[0].Text);
        Assert.Contains("Copyright (c) Ada\n\nMIT License", all[1].Text);
        Assert.All(all, licence => Assert.Contains("with the work of Bo", licence.Text));
    }

    [Fact]
    public void A_licence_without_a_text_ends_the_release() =>
        Assert.Contains(
            "Odd-1.0", Assert.Throws<InvalidDataException>(() => Licences.Collect([Package("Odd", "Odd-1.0")]).ToList()).Message);
}
