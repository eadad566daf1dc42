using System.Numerics;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class UtilTests
{
    [Theory]
    [InlineData(1, 5, eSCORE.SCORE_HOLEINONE)]
    [InlineData(2, 5, eSCORE.SCORE_ALBATROSS)]
    [InlineData(4, 4, eSCORE.SCORE_PAR)]
    [InlineData(14, 4, eSCORE.SCORE_PLUS10)]
    [InlineData(15, 4, eSCORE.SCORE_NONE)]
    public void Strokes_have_names(int strokes, int par, eSCORE score) => Assert.Equal(score, CUtil.GetScore(strokes, par));

    [Theory]
    [InlineData(eCLUB_TYPE.CT_1W, eCLUB_GROUP.CG_DRIVER)]
    [InlineData(eCLUB_TYPE.CT_5W, eCLUB_GROUP.CG_WOODS)]
    [InlineData(eCLUB_TYPE.CT_HB, eCLUB_GROUP.CG_IRON)]
    [InlineData(eCLUB_TYPE.CT_PW, eCLUB_GROUP.CG_WEDGE)]
    [InlineData(eCLUB_TYPE.CT_SP, eCLUB_GROUP.CG_PUTTER)]
    [InlineData(eCLUB_TYPE.CT_MAX, eCLUB_GROUP.CG_COUNT)]
    public void Clubs_belong_to_groups(eCLUB_TYPE club, eCLUB_GROUP group) => Assert.Equal(group, CUtil.GetClubGroup(club));

    [Fact]
    public void A_slope_is_positive_to_the_right_and_ahead()
    {
        Vector3 normal = Vector3.Normalize(new Vector3(-1f, 1f, 0f));
        CUtil.GetSlope(normal, Vector3.UnitZ, out float sideSlope, out float forwardSlope);
        Assert.Equal((45f, 0f), (MathF.Round(sideSlope, 2), MathF.Round(forwardSlope, 2)));

        CUtil.GetSlope(normal, Vector3.UnitX, out sideSlope, out forwardSlope);
        Assert.Equal((0f, 45f), (MathF.Round(sideSlope, 2), MathF.Round(forwardSlope, 2)));
    }

    [Fact]
    public void A_spring_runs_one_step_per_millisecond_up_to_300()
    {
        float step = CUtil.SpringDamp(0f, 10f, 0.5f, 0.001f);
        Assert.Equal(0.2f, step, 5);
        Assert.Equal(CUtil.SpringDamp(0f, 10f, 0.05f, 0.3f), CUtil.SpringDamp(0f, 10f, 0.05f, 9f));
        Assert.Equal(0f, CUtil.SpringDamp(0f, 10f, 26f, 0.5f));
        Assert.Equal(new Vector3(2f, 0f, 0f), CUtil.SpringDamp(new Vector3(2f, 0f, 0f), Vector3.Zero, 0.5f, 3f, 0.1f));
    }

    [Theory]
    [InlineData("Wren 2", true, false)]
    [InlineData("Wren\n", true, false)]
    [InlineData("Wr", false, true)]
    [InlineData("Zoë\u00FF", true, false)]
    [InlineData("Zoë꽃はな", true, true)]
    public void Names_accept_letters_and_digits_of_supported_languages(string name, bool isLengthValid, bool isPatternValid)
    {
        Assert.Equal(isLengthValid && isPatternValid, CUtil.NameValidateChecker(name, 3, 8, out bool lengthFits, out bool patternFits,
            out bool banned, null));
        Assert.Equal((isLengthValid, isPatternValid, false), (lengthFits, patternFits, banned));
    }

    [Fact]
    public void A_masked_name_is_banned()
    {
        Assert.False(CUtil.NameValidateChecker("Rude", 1, 8, out _, out _, out bool banned, () => "****"));
        Assert.True(banned);
    }

    [Theory]
    [InlineData("12.50%", "12.5%")]
    [InlineData("3.00m", "3m")]
    [InlineData("45.0%", "45%")]
    [InlineData("100.00", "100")]
    [InlineData("7.10", "7.1")]
    [InlineData("10.05", "10.05")]
    [InlineData("1,200", "1,200")]
    [InlineData("-0.00", "0")]
    public void Statistics_drop_trailing_zeros(string value, string expected) =>
        Assert.Equal(expected, CUtil.ConvertProfileValueStyle(value));

    [Fact]
    public void Texts_have_the_same_hash_everywhere()
    {
        Assert.Equal(unchecked((int)(5381u + 5381u * 1566083941u)), CUtil.GetStringHashCode(""));
        Assert.Equal(unchecked((int)((5381u * 33 ^ 'a') + (5381u * 33 ^ 'b') * 1566083941u)), CUtil.GetStringHashCode("ab"));
    }
}
