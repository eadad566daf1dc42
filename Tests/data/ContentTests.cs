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
}
