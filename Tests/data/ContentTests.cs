using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class ContentTests
{
    /// <summary>The builder checks holes, tables, screens and texts against each other and against the code.</summary>
    [Fact]
    public void The_content_has_no_faults()
    {
        PackResult result = new ContentBuilder(ContentFolders.Sources(), ContentFolders.Packed(), TextWriter.Null).Build();
        Assert.Empty(result.Errors);
    }

    [Fact]
    public void Packing_ends_at_the_first_file_that_cannot_be_written()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-content-").FullName;
        string packed = Path.Combine(folder, "packed");
        Directory.CreateDirectory(packed);
        Directory.CreateDirectory(Path.Combine(folder, "Content", "icons"));
        File.WriteAllText(Path.Combine(folder, "Content", "icons", "ball.svg"), "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"8\" height=\"8\"/>");
        File.WriteAllText(Path.Combine(packed, "Icons"), "no folder");

        var fault = Assert.Throws<PackedFolderException>(() =>
            new ContentBuilder(Path.Combine(folder, "Content"), packed, TextWriter.Null).Build(sourcesOnly: true));
        Assert.Contains(packed, fault.Message);
        Directory.Delete(folder, recursive: true);
    }
}
