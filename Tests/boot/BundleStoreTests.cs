using System.Security.Cryptography;
using AssetBundles;

namespace Plumefrolic.Tests;

/// <summary>The folder with downloaded files, which all games on a device share.</summary>
public sealed class BundleStoreTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-bundles-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Partial_downloads_take_no_room()
    {
        using var store = new BundleStore(folder);
        var bundle = new AssetBundle("grass", [new BundledFile("grass", 3, "digest")]);
        await Assert.ThrowsAsync<InvalidDataException>(() => store.Receive(bundle, new MemoryStream([1, 2]), static _ => { }));
        Assert.Empty(Directory.GetFiles(folder));
    }

    [Fact]
    public async Task Files_used_by_another_game_stay_until_it_ends()
    {
        byte[] grass = [1, 2, 3];
        var bundle = new AssetBundle("grass", [new BundledFile("grass", grass.Length, Convert.ToHexStringLower(SHA256.HashData(grass)))]);
        using var newerStore = new BundleStore(folder);
        using (var olderStore = new BundleStore(folder))
        {
            await olderStore.Receive(bundle, new MemoryStream(grass), static _ => { });
            _ = olderStore.GetFiles(bundle);
            newerStore.DeleteUnneeded([]);
            Assert.True(olderStore.Contains(bundle));
        }
        newerStore.DeleteUnneeded([]);
        Assert.False(newerStore.Contains(bundle));
    }
}
