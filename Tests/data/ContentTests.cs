using AssetBundles;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

public sealed class ContentTests
{
    /// <summary>The builder checks holes, tables, screens and texts against each other and against the code.</summary>
    [Fact]
    public void The_content_has_no_errors()
    {
        PackResult result = new ContentBuilder(ContentFolders.Sources(), ContentFolders.Packed(), TextWriter.Null).Build();
        Assert.Empty(result.Errors);
    }

    /// <summary>Otherwise, a player who downloads the new file would take it for damaged.</summary>
    [Fact]
    public void A_list_dated_in_the_future_does_not_block_repacking()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-content-").FullName;
        (string packed, string source) = (Path.Combine(folder, "packed"), Path.Combine(folder, "Content", "icons", "ball.svg"));
        Directory.CreateDirectory(Path.GetDirectoryName(source)!);
        Assert.NotEqual(Pack("M0 0h8v8z"), Pack("M0 0h4v4z"));
        Directory.Delete(folder, recursive: true);

        string Pack(string shape)
        {
            File.WriteAllText(source, $"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"8\" height=\"8\"><path d=\"{shape}\"/></svg>");
            new ContentBuilder(Path.Combine(folder, "Content"), packed, TextWriter.Null).Build(sourcesOnly: true);
            string manifestPath = Path.Combine(packed, AssetBundleManifest.FileName);
            File.SetLastWriteTimeUtc(manifestPath, DateTime.UtcNow.AddHours(1));
            return File.ReadAllText(manifestPath);
        }
    }

    [Fact]
    public void Tables_that_name_a_deleted_picture_are_reported()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-content-").FullName;
        string sources = Path.Combine(folder, "Content"), picture = Path.Combine(sources, "icons", "ball.svg");
        Directory.CreateDirectory(Path.GetDirectoryName(picture)!);
        File.WriteAllText(picture, "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"8\" height=\"8\"/>");
        Directory.CreateDirectory(Path.Combine(sources, "tables"));
        File.WriteAllText(Path.Combine(sources, "tables", "THINGS.csv"), "ID:int,ICON:picture\n1,\n2,ball\n");

        Assert.Empty(Pack());
        File.Delete(picture);
        Assert.Equal("Content/tables/THINGS.csv(3): there is no picture 'ball'.", $"{Assert.Single(Pack())}");
        Directory.Delete(folder, recursive: true);

        IReadOnlyList<ContentError> Pack() =>
            new ContentBuilder(sources, Path.Combine(folder, "packed"), TextWriter.Null).Build(sourcesOnly: true).Errors;
    }

    /// <summary>All screens need the texts, but their files are innocent.</summary>
    [Fact]
    public void A_text_file_that_cannot_be_read_is_the_only_one_reported()
    {
        using var content = new PackedContent(("texts/1_UI.csv", "KEY,ENG\nHELLO,Hello!"), ("texts/2_BALL.csv", "KEY,ENG\nBALL,\"A ball"),
            ("screens/parts.xml", "<parts />"), ("screens/UI_One.xml", "<node />"), ("screens/UI_Two.xml", "<node />"));
        Assert.Equal(["Content/texts/2_BALL.csv(1): The quote that opens on line 2 is never closed."], content.Errors);
    }

    [Fact]
    public void An_interrupted_packing_leaves_nothing_of_changes_that_are_taken_back()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-content-").FullName;
        (string sources, string packed) = (Path.Combine(folder, "Content"), Path.Combine(folder, "packed"));
        Directory.CreateDirectory(packed);
        File.WriteAllText(Path.Combine(packed, "Bundle"), "no folder"); // as would be needed for pictures in folders
        Draw("ball.svg", width: 8);
        byte[] ball = Pack();

        Draw("ball.svg", width: 4);
        Draw("tees/peg.svg", width: 4);
        Assert.Throws<PackedFolderException>(Pack);
        Draw("ball.svg", width: 8);
        File.Delete(Path.Combine(sources, "icons", "tees", "peg.svg"));
        Assert.Equal(ball, Pack());
        Directory.Delete(folder, recursive: true);

        void Draw(string name, int width)
        {
            string path = Path.Combine(sources, "icons", name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, $"<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"{width}\" height=\"8\"/>");
        }

        byte[] Pack()
        {
            new ContentBuilder(sources, packed, TextWriter.Null).Build(sourcesOnly: true);
            return File.ReadAllBytes(Assert.Single(Directory.GetFiles(Path.Combine(packed, "Icons"))));
        }
    }

    [Fact]
    public void Packing_stops_at_the_first_unwritable_file()
    {
        string folder = Directory.CreateTempSubdirectory("plumefrolic-content-").FullName;
        string packed = Path.Combine(folder, "packed");
        Directory.CreateDirectory(packed);
        Directory.CreateDirectory(Path.Combine(folder, "Content", "icons"));
        File.WriteAllText(Path.Combine(folder, "Content", "icons", "ball.svg"),
            "<svg xmlns=\"http://www.w3.org/2000/svg\" width=\"8\" height=\"8\"/>");
        File.WriteAllText(Path.Combine(packed, "Icons"), "no folder");

        var exception = Assert.Throws<PackedFolderException>(() =>
            new ContentBuilder(Path.Combine(folder, "Content"), packed, TextWriter.Null).Build(sourcesOnly: true));
        Assert.Contains(packed, exception.Message);
        Directory.Delete(folder, recursive: true);
    }
}
