using AssetBundles;

namespace Plumefrolic.Tests;

public sealed class BundleListTests
{
    [Fact]
    public void A_list_of_bundles_reads_back_as_written()
    {
        string file = Path.GetTempFileName();
        try
        {
            new AssetBundleResourcesInfos
            {
                DataList = [new() { m_fileName = "a", m_fileSize = 3L << 32, m_Hash = "<1>" }, new() { m_fileName = "b" },
                    new() { m_fileName = "a" }],
            }.Save(file);
            var restored = AssetBundleResourcesInfos.LoadPath(file);
            Assert.Equal(["a", "b"], restored.DataList.Select(static bundle => bundle.m_fileName));
            Assert.Equal((3L << 32, "<1>"), (restored.GetProperty("a")!.m_fileSize, restored.GetProperty("a")!.m_Hash));
        }
        finally
        {
            File.Delete(file);
        }
    }
}
