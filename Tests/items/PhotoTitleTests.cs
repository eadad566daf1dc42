using NetMessage;
using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

public sealed class PhotoTitleTests : WorldTest
{
    /// <summary>A ball that is holed from the tee is no chip, though it comes from off the green.</summary>
    [Theory]
    [InlineData(eSCORE.SCORE_HOLEINONE, "Hole in one")]
    [InlineData(eSCORE.SCORE_BIRDIE, "Chip-in Birdie")]
    public void A_photo_says_what_the_round_has_said(eSCORE score, string title)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        Assert.Equal(title, new AlbumPhoto("", new PhotoData { type = ePHOTO_TYPE.SCORE, holeScore = score, isChipIn = true }, "", "").Title);
    }
}
