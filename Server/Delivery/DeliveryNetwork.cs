using System.Text.Json;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using AssetBundles;

namespace Plumefrolic.Server;

/// <summary>
/// Publishes a folder of packed content, so that all games of the same revision use the same version. The folder can be replaced while the
/// server is running; games that start later get the new content.
/// </summary>
sealed partial class DeliveryNetwork(string contentFolder)
{
    readonly Lock readLock = new();
    AssetBundleManifest manifest = new([]);
    DateTime manifestTime;

    public void Map(WebApplication app)
    {
        app.MapGet($"/{DeliveryPaths.PatchInfo}{DeliveryPaths.Inspection}", () => ReadNotice(DeliveryPaths.Inspection));
        app.MapGet($"/{DeliveryPaths.PatchInfo}{DeliveryPaths.InspectionProgress}", () => ReadNotice(DeliveryPaths.InspectionProgress));
        app.MapGet($"/{DeliveryPaths.PatchInfo}{{platform}}/{DeliveryPaths.ScriptInfo}", DescribeServers);
        app.MapGet($"/{DeliveryPaths.PatchInfo}{{platform}}/{{revision}}/{{file}}", ListBundles);
        app.MapGet($"/{DeliveryPaths.Bundles}{{revision}}/{{folder}}/{{name}}", Deliver);
    }

    /// <summary>Used by a server without content. The empty response tells games to start with their own.</summary>
    public static void MapEmpty(WebApplication app) =>
        app.MapGet($"/{DeliveryPaths.PatchInfo}{{platform}}/{DeliveryPaths.ScriptInfo}", static () => Results.NoContent());

    AssetBundleManifest ReadManifest()
    {
        string file = Path.Combine(contentFolder, AssetBundleManifest.FileName);
        lock (readLock)
        {
            DateTime changeTime = File.GetLastWriteTimeUtc(file);
            if (changeTime != manifestTime) (manifest, manifestTime) = (AssetBundleManifest.Read(File.ReadAllBytes(file)), changeTime);
            return manifest;
        }
    }

    string ReadNotice(string name)
    {
        string path = Path.Combine(contentFolder, name);
        return File.Exists(path) ? File.ReadAllText(path) : "{}";
    }

    /// <summary>
    /// Returns the addresses of all servers, which are the one that the game has contacted. The address of the tables changes with their
    /// content, so that running games notice a new version.
    /// </summary>
    string DescribeServers(HttpRequest request)
    {
        string serverAddress = $"{request.Scheme}://{request.Host}/", bundles = serverAddress + DeliveryPaths.Bundles;
        var revision = new XAttribute("REV", DeliveryPaths.Revision);
        return new XElement("db",
            new XElement("WEB", new XElement("URLs", revision, new XAttribute("SERVER", serverAddress))),
            new XElement("Data", new XElement("URLs", revision, new XAttribute("Link", $"{bundles}{ReadManifest().TablesRevision}/"),
                new XAttribute("ServerType", DeliveryPaths.AllServers))),
            new XElement("Asset", new XElement("URLs", revision, new XAttribute("Link", $"{bundles}{DeliveryPaths.Revision}/"))))
                .ToString();
    }

    /// <summary>The lists of bundles. Holes are downloaded course by course, after everything that is needed to start the game.</summary>
    string ListBundles(string revision, string file)
    {
        if (revision != DeliveryPaths.Revision) return "{}";
        IEnumerable<string> names = ReadManifest().Bundles.Select(static bundle => bundle.Name);
        return file switch
        {
            DeliveryPaths.PlayableList => JsonSerializer.Serialize(names.Where(static name => !HoleName().IsMatch(name))
                .Index().ToDictionary(static item => $"{item.Index}", static item => item.Item)),
            DeliveryPaths.CourseList => JsonSerializer.Serialize(names.Where(static name => HoleName().IsMatch(name))
                .GroupBy(static name => name[..3]).ToDictionary(static course => course.Key, static course => course.ToArray())),
            _ => "{}",
        };
    }

    /// <summary>Sends a file of a folder: its manifest, which has the folder's name, the sizes of all bundles, or a bundle.</summary>
    Task Deliver(HttpContext context, string revision, string folder, string name)
    {
        if (revision.Split('.')[0] != DeliveryPaths.Revision) return SendNotFound(context);
        AssetBundleManifest manifest = ReadManifest();
        if (folder.EndsWith(DeliveryPaths.TablesSuffix, StringComparison.Ordinal))
            manifest = new AssetBundleManifest([.. manifest.Bundles.Where(static bundle => bundle.Name == AssetBundleManifest.Tables)]);
        if (name == folder) return context.Response.Body.WriteAsync(manifest.Write()).AsTask();
        if (name == DeliveryPaths.Sizes) return context.Response.WriteAsync(GetSizes(manifest));
        AssetBundle? bundle = manifest.Bundles.FirstOrDefault(bundle => bundle.Name == name);
        return bundle is null ? SendNotFound(context) : Send(context.Response, bundle);
    }

    static string GetSizes(AssetBundleManifest manifest) =>
        new XElement("db", new XElement("Asset", manifest.Bundles.Select(static bundle =>
            new XElement("Item", new XAttribute("FileName", bundle.Name), new XAttribute("FileSize", bundle.Size))))).ToString();

    async Task Send(HttpResponse response, AssetBundle bundle)
    {
        response.ContentLength = bundle.Size;
        foreach (BundledFile file in bundle.Files)
        {
            await using FileStream content = File.OpenRead(Path.Combine(contentFolder, file.Name));
            await content.CopyToAsync(response.Body);
        }
    }

    static Task SendNotFound(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }

    [GeneratedRegex("^c[0-9]{2}h[0-9]{2}$")]
    private static partial Regex HoleName();
}
