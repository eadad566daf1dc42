/*
 * Checks three conversions from wire records to values the game uses: a deck's equipment to
 * resource and colour numbers, a timestamp to a date, and hole scores to a total. Each test fills
 * a record by hand and compares the result of one helper.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class RecordHelperTests : WorldTest
{
    [Fact]
    public void A_deck_describes_its_golfers_look()
    {
        ItemManager.Instance.AddItemToIndexDic(7, new ItemData { table_idx = 7, ResourceID = 70, ColorID = 71, HairColorID = 72 });
        var deck = new PLAY_DECK_INFO();
        // One item fills a gear slot and a costume slot, so its 70 comes back for both CLUB_COVER
        // and HAIR. GOLF_BALL, left unset, keeps an entry of 0 instead of being absent.
        deck.eqGearsInfo[4].itemId = deck.costume[1] = 7;

        Dictionary<ITEM_TYPE, short> models = deck.GetEquipResourceID(), colors = deck.GetEquipTextureID();
        Assert.Equal((11, 10), (models.Count, colors.Count));
        Assert.Equal((70, 70, 0), (models[ITEM_TYPE.CLUB_COVER], models[ITEM_TYPE.HAIR], models[ITEM_TYPE.GOLF_BALL]));
        Assert.Equal(71, colors[ITEM_TYPE.HAIR]);
        Assert.Equal(72, deck.GetEquipHairColorID());
    }

    [Theory]
    [InlineData(2024, 2, 29, "2024-02-29")]
    [InlineData(0, 0, 0, "2000-01-01")]
    [InlineData(2023, 2, 29, "2000-01-01")]
    public void A_timestamp_is_a_date_even_if_it_is_invalid(short year, ushort month, ushort day, string date) =>
        Assert.Equal(DateTime.Parse(date), new DBTIMESTAMP { year = year, month = month, day = day, fraction = 5 }.DateTime());

    [Theory]
    [InlineData(3, 2)]
    [InlineData(12, 7)]
    public void Only_played_holes_count(byte playedHoles, float expected)
    {
        // Three holes give 1 - 1 + 2 = 2 and leave out the 5. With twelve, the 5 counts and the
        // untouched holes add nothing, giving 7.
        var result = new sGAME_NOT_GAME_RESULT { playHoleCnt = playedHoles };
        sbyte[] scores = [1, -1, 2, 5];
        for (int i = 0; i < scores.Length; i++) result.holeScores[i].score = scores[i];
        Assert.Equal(expected, result.TotalScore());
    }
}
