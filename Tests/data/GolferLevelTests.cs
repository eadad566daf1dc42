using NetMessage;
using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

public sealed class GolferLevelTests : WorldTest
{
    public GolferLevelTests() => GameProgram.OpenContent(TextWriter.Null);

    [Fact]
    public void Experience_converts_to_levels_and_back()
    {
        var before = new GolferLevel(5, 60);
        GolferLevel after = before.Add(40 + 440 + 110, CCharacterLevelData.ExperiencePerLevel);
        Assert.Equal(new GolferLevel(7, 110), after);
        Assert.Equal(0.25f, after.GetProgress(CCharacterLevelData.ExperiencePerLevel));
        Assert.Equal(before, after.Add(-590, CCharacterLevelData.ExperiencePerLevel));
    }

    [Fact]
    public void The_last_level_is_full()
    {
        int last = CCharacterLevelData.Instance.GetCharacterMaxLevel();
        GolferLevel end = new GolferLevel(last - 1, 0).Add(10_000_000, CCharacterLevelData.ExperiencePerLevel);
        Assert.Equal((last, 1f), (end.Level, end.GetProgress(CCharacterLevelData.ExperiencePerLevel)));
    }

    [Theory]
    [InlineData(5, eCHAR_POINT.SKILL, 6)]
    [InlineData(5, eCHAR_POINT.NATURE, 11)]
    [InlineData(50, eCHAR_POINT.SKILL, 0)]
    public void A_golfer_without_points_shows_which_level_brings_some(int level, eCHAR_POINT kind, int next) =>
        Assert.Equal(next, CCharacterLevelData.Instance.GetNextLevelWithPoints(level, kind));
}
