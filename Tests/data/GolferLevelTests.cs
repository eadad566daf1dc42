using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

public sealed class GolferLevelTests : WorldTest
{
    public GolferLevelTests() => GameProgram.OpenContent(TextWriter.Null);

    [Fact]
    public void Experience_leads_through_levels_there_and_back()
    {
        var before = new GolferLevel(5, 60);
        GolferLevel after = before.Add(40 + 440 + 110);
        Assert.Equal(new GolferLevel(7, 110), after);
        Assert.Equal(0.25f, after.Progress);
        Assert.Equal(before, after.Add(-590));
    }

    [Fact]
    public void The_last_level_is_full()
    {
        int last = CCharacterLevelData.Instance.GetCharacterMaxLevel();
        GolferLevel end = new GolferLevel(last - 1, 0).Add(10_000_000);
        Assert.Equal((last, 1f), (end.Level, end.Progress));
    }
}
