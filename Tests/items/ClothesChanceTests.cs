using NetMessage;
using Plumefrolic.Desktop;
using Plumefrolic.Server;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The chances shown on the tailor's screens must be those with which the server draws.</summary>
public sealed class ClothesChanceTests : WorldTest
{
    const int Tries = 4000, Jersey = 510011, Fabric = 500002, SewingKit = 420014;
    const byte Season = 1;

    readonly Tailor tailor;
    readonly Player player = new(null) { Account = new Account(1, []) };

    public ClothesChanceTests()
    {
        GameProgram.OpenContent(TextWriter.Null);
        DataLoadManager.Instance.LoadData();
        tailor = new Tailor(TimeProvider.System);
    }

    static void AssertChance(float percent, int hits) => Assert.InRange(hits * 100f / Tries, percent - 4f, percent + 4f);

    [Theory]
    [InlineData(eITEM_RANK.PREMIUM)]
    [InlineData(eITEM_RANK.RARE)]
    [InlineData(eITEM_RANK.EPIC)]
    public void Clothes_get_better_as_often_as_the_game_says(eITEM_RANK rank)
    {
        CostumeUpgradeTable shownChances = CCostumeData.Instance.GetUpgradeRateData(eCOSTUME_TYPE.CLOTHES, (int)rank)!;
        int[] upgradeCounts = new int[3];
        for (int i = 0; i < Tries; i++)
        {
            Grant.Pay(player.Account, new Payment(eITEM_TYPE.GEAR_SCROLL, shownChances.needCount, SewingKit));
            COSTUME jersey = Clothes.Add(player.Account, Jersey, 1, rank);
            var answer = new sGAME_ANS_COSTUME_UPGRADE();
            tailor.Improve(player, new sGAME_REQ_COSTUME_UPGRADE { costumeUniqueId = jersey.itemUniqueId }, answer);
            upgradeCounts[answer.resultCostume.costumeId == 0 ? 0 : answer.resultCostume.costumeRank - (int)rank]++;
        }
        AssertChance(shownChances.rate_upgrade_level1, upgradeCounts[1]);
        AssertChance(shownChances.rate_upgrade_level2, upgradeCounts[2]);
    }

    /// <returns>What the tailor makes of three pieces of a fabric.</returns>
    COSTUME Combine(int fabric)
    {
        Grant.Pay(player.Account, new Payment(eITEM_TYPE.COSTUME_PIECE, SIZE_DEFINE.MAX_COSTUME_COMBINE, fabric));
        Pile pile = Grant.Find(player.Account, eITEM_TYPE.COSTUME_PIECE, fabric)!;
        var answer = new sGAME_ANS_COSTUME_COMBINE();
        tailor.Combine(player, new sGAME_REQ_COSTUME_COMBINE
        {
            combineCostumePieceList =
                [new COSTUME_PIECE { itemUniqueId = pile.Id, itemId = fabric, itemCnt = SIZE_DEFINE.MAX_COSTUME_COMBINE }],
        }, answer);
        return answer.combineResultCostume;
    }

    [Fact]
    public void The_tailor_takes_every_fabric_that_the_campus_pays() =>
        Assert.All(TableRow.Read("TEAM_ACTIVITY_REWARD_TABLE")
            .Where(static pay => pay.Text("REWARD_TYPE_2") == nameof(eITEM_TYPE.COSTUME_PIECE))
            .Select(static pay => pay.Int("REWARD_ID_2")).Distinct(), fabric => Assert.NotEqual(0, Combine(fabric).costumeId));

    [Fact]
    public void Combining_brings_stars_as_often_as_the_game_says()
    {
        float points = SIZE_DEFINE.MAX_COSTUME_COMBINE * CCostumeData.Instance.GetCombinePoint(Season, (byte)eITEM_RANK.PREMIUM,
            eCOSTUME_TYPE.COSTUME_PIECE);
        CostumeCombineGrade shownChances = CCostumeData.Instance.GetCostumeGradeInfo(Season, points)!;
        int[] rankCounts = new int[6];
        for (int i = 0; i < Tries; i++)
        {
            rankCounts[Combine(Fabric).costumeRank]++;
        }
        Assert.Equal(Tries, rankCounts[3] + rankCounts[4] + rankCounts[5]);
        AssertChance(shownChances.rank_3_rate, rankCounts[3]);
        AssertChance(shownChances.rank_4_rate, rankCounts[4]);
        AssertChance(shownChances.rank_5_rate, rankCounts[5]);
    }

    [Fact]
    public void Lucky_clothes_fit_only_golfers_in_the_game()
    {
        IEnumerable<int> boxPrizes = TableRow.Read("SHOP_TABLE")
            .Where(static offer => offer.Text("CATEGORY_2") == nameof(eITEM_TAB.BOX_COSTUME))
            .SelectMany(static offer => LuckyBoxes.GetContents(offer.Int("OUT_TYPE_ID")))
            .Where(static prize => prize.Kind == eITEM_TYPE.COSTUME).Select(static prize => prize.ItemId);
        IEnumerable<int> combinedClothes =
            CCostumeData.Instance.GetCostumeCombineEventItemInfo(
                Season)!.SelectMany(static set => (int[])[set.clothes_id, set.hair_id, set.face_id, set.bag_id]);
        Assert.All(boxPrizes.Concat(combinedClothes).Distinct(),
            static id => Assert.NotNull(CharacterSlotManager.Instance.GetSlotInfo(ItemManager.Instance.GetItem(id).characterlimit)));
    }
}
