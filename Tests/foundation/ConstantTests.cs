using pv;

namespace Plumefrolic.Tests;

public sealed class ConstantTests
{
    [Theory]
    [InlineData("a👍b", 1)]
    [InlineData("👍🏽👨‍👩‍👧‍👦", 2)]
    [InlineData("🇫🇷🇩🇪", 2)]
    [InlineData("1️⃣ or 1", 1)]
    [InlineData("🏴󠁧󠁢󠁳󠁣󠁴󠁿❤️☀", 3)]
    [InlineData("Åse 한국 日本 #1 © 2", 0)]
    [InlineData("♪ ★ ☆ ♡ ○ ● ◎ → ✓ ♭", 0)]
    public void Each_emoji_is_one_match(string text, int count) => Assert.Equal(count, CConst.EMOJI_PATTERN.Count(text));

    [Fact]
    public void Versions_and_times_are_shortened()
    {
        Assert.Equal("1.5.5", CConst.CL_STR_VERSION_);
        Assert.Equal("1 5", pvString.RemainTime(new TimeSpan(1, 5, 30, 0)));
        Assert.Equal("2 0", pvString.RemainTime(TimeSpan.FromHours(2)));
        Assert.Equal("59", pvString.RemainTime(TimeSpan.FromMinutes(59)));
    }
}
