/*
 * Opens boxes with the server's LuckyBoxes and compares the counts with the chances that CLuckyBag
 * shows to players. A prize is identified by type, item and count on both sides.
 */
using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>The odds shown to players must be those with which the server draws.</summary>
public sealed class BoxOddsTests : WorldTest
{
    const int Draws = 100_000;

    /// <summary>In multiples of the usual scatter. A correct table exceeds it once in millions of runs.</summary>
    const double MaxScatter = 6;

    [Fact]
    public void A_hundred_thousand_boxes_hold_what_the_game_promises()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        // Several rows can sell the same box, so each is tested once.
        int[] boxes = [.. TableRow.Read("SHOP_TABLE")
            .Where(static row => row.Text("OUT_TYPE") == nameof(eITEM_TYPE.LUCKYBOX) && row.Text("CATEGORY_2") != nameof(eITEM_TAB.SET))
            .Select(static row => row.Int("OUT_TYPE_ID")).Distinct()];
        // The draws are shared among the boxes. Without any box, this division throws, so the test
        // cannot pass on an empty table.
        int drawsPerBox = Draws / boxes.Length;
        foreach (int box in boxes)
        {
            Dictionary<(eITEM_TYPE, int, int), int> drawnCounts = Enumerable.Range(0, drawsPerBox).Select(_ => LuckyBoxes.Open(box))
                .CountBy(static prize => (prize.Kind, prize.ItemId, prize.Count)).ToDictionary();
            // A box may list the same prize more than once. Its chances are added up, as the draws
            // cannot tell them apart.
            var promisedFractions = CLuckyBag.Instance.GetChances(box)
                .GroupBy(static chance => (chance.Content.m_rewardType, chance.Content.m_rewardItemID, (int)chance.Content.m_itemCount))
                .ToDictionary(static group => group.Key, static group => group.Sum(static chance => chance.Percent) / 100.0);
            Assert.Equal(1.0, promisedFractions.Values.Sum(), 4);
            Assert.All(drawnCounts.Keys, prize => Assert.Contains(prize, promisedFractions.Keys));
            // Going through the promised prizes also catches those that never came, which count as
            // 0.
            foreach (((eITEM_TYPE, int, int) prize, double fraction) in promisedFractions)
            {
                double expected = fraction * drawsPerBox, deviation = Math.Abs(drawnCounts.GetValueOrDefault(prize) - expected);
                // The usual scatter is the standard deviation of a binomial distribution. With
                // 10,000 draws at 1 %, 100 are expected and 6 * 9.95 + 1, about 61, may be missing
                // or extra. The added 1 helps very rare prizes.
                Assert.True(deviation <= MaxScatter * Math.Sqrt(expected * (1 - fraction)) + 1,
                    $"box {box}: {prize} came {drawnCounts.GetValueOrDefault(prize)} times, not {expected:0}");
            }
        }
    }
}
