using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>The first hole, broken in many ways. The author must be told each fault at the right line.</summary>
public sealed class HoleRulesTests : IDisposable
{
    const string HoleFileName = "courses/c01/hole-01.json";

    static readonly string ValidHole = File.ReadAllText(LarkspurBay.GetHoleFile(1));

    readonly string folder = Directory.CreateTempSubdirectory("plumefrolic-hole-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    IReadOnlyList<ContentError> FindErrors(string json)
    {
        var sources = new SourceFolder(folder);
        Directory.CreateDirectory(Path.GetDirectoryName(sources.FullPath(HoleFileName))!);
        File.WriteAllText(sources.FullPath(HoleFileName), json);
        File.Copy(Path.Combine(Path.GetDirectoryName(LarkspurBay.GetHoleFile(1))!, "course.json"),
            sources.FullPath(CourseFile.PathFor(HoleFileName)));
        var context = new PackContext(sources, folder);
        new HolePacker().Plan(sources).Single().Run(context);
        return context.Errors;
    }

    [Theory]
    [InlineData("\"cover\": 0.6", "\"cover\": 1.6", "\"wild\"", "the share of woodland is 1.6, not between 0 and 1")]
    [InlineData("[\"poplar\",30,20,1]", "[\"palm\",30,20,1]", "\"trees\"", "there is no tree 'palm'")]
    [InlineData("{\"is\": \"bench\"", "{\"is\": \"sofa\"", "\"sofa\"", "there is no prop 'sofa'")]
    [InlineData("[[[0,68,11]", "[[[0,68]", "\"fairways\"", "the half width is 0, not between 6 and 40")]
    [InlineData("[31.9,227.7],[27.7,223.1]", "[27.7,223.1],[31.9,227.7]", "[37.7,230.2]", "the outline crosses itself")]
    [InlineData("[4,327]]}", "[4,332]]}", "\"cups\"", "H6 is 1.4 m from the edge")]
    [InlineData("\"tilt\": [0,1.5]", "\"tilt\": [0,1.5], \"bumps\": [[0,318,5,0.3]]", "\"cups\"", "the green slopes")]
    [InlineData("{\"hill\": 3, \"at\": [-46,150], \"r\": [26,40]}", "{\"hill\": 9, \"at\": [5,200], \"r\": [14,14]}", "\"fairways\"",
        "the fairway is too steep")]
    [InlineData("{\"hill\": 3, \"at\": [-46,150], \"r\": [26,40]}", "{\"hill\": 15, \"at\": [0,50], \"r\": [30,20]}", "\"tees\"",
        "hides the safe landing place from T1")]
    [InlineData("[73,90],[72,101]", "[73,90],[-72,140],[72,101]", "\"fairways\"", "the fairway touches water")]
    [InlineData("[[22,-64],[15,-14]", "[[22,-64],[0,0],[15,-14]", "\"paths\"", "the path touches sand or mown grass")]
    [InlineData("[[\"round\",-33,196,1.9]", "[[\"pine\",2,170,2.5]", "\"plays\"", "bold shot 1 hits the pine at 2, 170")]
    [InlineData("\"drive\": [0,230]", "\"drive\": [40,230]", "\"drive\"", "the tee shot's target isn't on the fairway")]
    [InlineData("\"safe\": [[2,190]]", "\"safe\": [[2,215]]", "\"plays\"", "safe shot 1 is 215 m, too far")]
    [InlineData("[[42,104],[50,100]]", "[[-8,152],[14,150]]", "\"props\"", "something covers the grass")]
    public void A_broken_hole_is_refused_at_its_line(string original, string replacement, string expectedLine, string expectedMessage)
    {
        string brokenHole = ValidHole.Replace(original, replacement);
        IReadOnlyList<ContentError> errors = FindErrors(brokenHole);
        Assert.Contains(errors, error => error.Message.Contains(expectedMessage)
            && brokenHole.Split('\n')[error.Line - 1].Contains(expectedLine));
    }

    [Fact]
    public void A_valid_course_passes()
    {
        for (int hole = 1; hole <= LarkspurBay.HoleCount; hole++)
            Assert.Empty(HoleRules.Check(new HoleDesign(LarkspurBay.GetGround(hole))).Found);
    }
}
