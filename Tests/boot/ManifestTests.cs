using AssetBundles;

namespace Plumefrolic.Tests;

/// <summary>Data from outside that names servers and files.</summary>
public sealed class ManifestTests
{
    const string Digest = "e3b0c44298fc1c149afbf4c8996fb92427ae41e4649b934ca495991b7852b855";

    [Theory]
    [InlineData("icons", "Icons/flag.svg", true)]
    [InlineData("icons", "../flag.svg", false)]
    [InlineData("icons", "Icons//flag.svg", false)]
    [InlineData("icons", "/etc/flag.svg", false)]
    [InlineData("icons", "Icons\\\\flag.svg", false)]
    [InlineData("../icons", "Icons/flag.svg", false)]
    [InlineData("", "Icons/flag.svg", false)]
    public void Names_that_could_lead_elsewhere_are_refused(string bundle, string file, bool isValid)
    {
        string json = $$"""{"Bundles":[{"Name":"{{bundle}}","Files":[{"Name":"{{file}}","Size":0,"Digest":"{{Digest}}"}]}]}""";
        if (isValid) Assert.Equal(file, AssetBundleManifest.Read(System.Text.Encoding.UTF8.GetBytes(json)).Bundles[0].Files[0].Name);
        else Assert.Throws<InvalidDataException>(() => AssetBundleManifest.Read(System.Text.Encoding.UTF8.GetBytes(json)));
    }

    [Theory]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("{\"Bundles\":[null]}")]
    [InlineData("{\"Bundles\":[{\"Name\":\"a\"}]}")]
    [InlineData("{\"Bundles\":[{\"Name\":\"a\",\"Files\":[]},{\"Name\":\"a\",\"Files\":[]}]}")]
    [InlineData($$"""{"Bundles":[{"Name":"a","Files":[{"Name":"endless","Size":9000000000000000000,"Digest":"{{Digest}}"}]}]}""")]
    [InlineData("<html>")]
    public void An_invalid_manifest_is_refused(string text) =>
        Assert.Throws<InvalidDataException>(() => AssetBundleManifest.Read(System.Text.Encoding.UTF8.GetBytes(text)));

    [Fact]
    public void The_first_servers_matching_revision_and_kind_are_used()
    {
        var info = ScriptInfo.Read("""
            <db>
              <WEB><URLs REV="rev8" SERVER="old" /><URLs REV="rev9" /><URLs REV="rev9" SERVER="web" /></WEB>
              <Data>
                <URLs REV="rev9" Link="none" ServerType="" />
                <URLs REV="rev9" Link="alpha" ServerType="ALPHA" />
                <URLs REV="rev9" Link="all" ServerType="ALL_SERVER" />
              </Data>
              <Asset><URLs REV="REV9" Link="case" /></Asset>
            </db>
            """, "rev9");
        Assert.Equal(("web", ""), (info.WebServer, info.AssetLink));
        Assert.Equal(("all", "alpha"), (info.FindDataLink(WEB_SERVER_TYPE.CUSTOM), info.FindDataLink(WEB_SERVER_TYPE.ALPHA)));
    }

    [Theory]
    [InlineData("http://trevor-pc:10003/AssetBundles/rev9.ab/Windows_patch/", "rev9.ab")]
    [InlineData("http://trevor-pc:10003/", DeliveryPaths.Revision)]
    public void A_revision_is_found_wherever_its_server_is_listed(string address, string revision) =>
        Assert.Equal(revision, AssetBundleManager.GetRevision(address));
}
