/*
 * Checks the titles given to album photos: the wording for a score, and that game modes outside a
 * short list of exceptions have a title that isn't empty.
 */
using NetMessage;
using Plumefrolic.Desktop;

namespace Plumefrolic.Tests;

public sealed class PhotoTitleTests : WorldTest
{
    /// <summary>
    /// The same birdie is tried with and without isChipIn, so the flag alone must add the prefix.
    /// </summary>
    [Theory]
    [InlineData(eSCORE.SCORE_HOLEINONE, true, "Chip-in Hole in one")]
    [InlineData(eSCORE.SCORE_BIRDIE, true, "Chip-in Birdie")]
    [InlineData(eSCORE.SCORE_BIRDIE, false, "Birdie")]
    public void A_photo_says_how_the_ball_was_holed(eSCORE score, bool isChipIn, string title)
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        Assert.Equal(
            title, new AlbumPhoto("", new PhotoData { type = ePHOTO_TYPE.SCORE, holeScore = score, isChipIn = isChipIn }, "", "").Title);
    }

    /// <summary>Every mode in which a ball can be holed may be photographed.</summary>
    [Fact]
    public void Each_kind_of_round_has_a_name_on_its_photos()
    {
        // These are compared with the end of each mode's name, so a prefixed name such as X_NONE
        // is left out too.
        string[] modesWithoutPhotos = ["NONE", "REPLAY", "TEAM_RANKING", "MAX", "INVALID"];
        Assert.All(Enum.GetNames<eSINGLE_GAME_MODE>().Concat(Enum.GetNames<eMULTI_GAME_MODE>())
            .Where(mode => !modesWithoutPhotos.Any(mode.EndsWith)),
            static mode => Assert.NotEqual("", AlbumManager.GetGameModeTitleText(mode)));
    }
}
