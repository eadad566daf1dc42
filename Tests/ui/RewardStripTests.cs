using Engine;
using NetMessage;
using static Plumefrolic.Pilot.PlayerMoney;

namespace Plumefrolic.Tests;

/// <summary>The rewards that are shown one after the other at the end of a round.</summary>
public sealed class RewardStripTests : GolferTest
{
    static ITEM_INFO CreateItem(eITEM_TYPE type, int count) => new() { itemType = (byte)type, itemCount = count };

    static UIResultRewardPanelInfo RewardStrip =>
        ((UIRoundResultSingle)UIWindowManager.Instance!.InGame!.UiRoundResultGroup!).uiResultRewardPanelInfo;

    static IEnumerable<string> ShownCounts =>
        RewardStrip.Object.GetAllInChildren<UIResultRewardInfo>().Select(static entry => entry.m_itemCountText.text);

    [Fact]
    public void Learned_skills_come_before_money_and_items_and_late_rewards_find_their_place()
    {
        uint goldBefore = Gold;
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        RewardStrip.ReceiveReward(new RoundRewards([CreateItem(eITEM_TYPE.GEAR_SCROLL, 3), CreateItem(eITEM_TYPE.GOLD, 40)]) { Coins = 7 });
        RewardStrip.SetUI();
        Pilot.WaitSeconds(2f);
        RewardStrip.ReceiveReward(
            new RoundRewards([CreateItem(eITEM_TYPE.GOLD, 50)]) { IsPaid = true, Growth = [new GolferGrowth(eCHAR_TYPE.D01, 1, 2, 0)] });
        Pilot.WaitSeconds(3f);
        Assert.Equal(["1", "2", "40", "50", "3", "7"], ShownCounts);
        RewardStrip.PayRemainingMoney();
        Assert.Equal(goldBefore + 40, Gold);
    }

    [Theory]
    [InlineData(eITEM_TYPE.GEAR_SCROLL)]
    [InlineData(eITEM_TYPE.CASH)]
    public void Money_reported_a_moment_late_is_counted_too(eITEM_TYPE firstReward)
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        RewardStrip.ReceiveReward(new RoundRewards([CreateItem(firstReward, 3)]));
        RewardStrip.SetUI();
        Pilot.WaitSeconds(0.1f);
        RewardStrip.ReceiveReward(new RoundRewards([CreateItem(eITEM_TYPE.GOLD, 40)]));
        Pilot.WaitUntil("the gold is seen", static () => ShownCounts.Contains("40"));
        Pilot.WaitSeconds(0.3f);
        Assert.True(UIWindowManager.Instance.GetPopup<UI_MoneyAlarm>()?.HasCounter(UI_TopBarItemControl.eTopbarItemType.TOP_GOLD));
    }

    /// <summary>The coins start to fly while the counters are still appearing.</summary>
    [Fact]
    public void A_failed_stages_earnings_fly_to_one_counter_per_kind()
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        RewardStrip.ReceiveReward(new RoundRewards([CreateItem(eITEM_TYPE.GOLD, 1), CreateItem(eITEM_TYPE.CASH, 1)]));
        RewardStrip.PayFrom(RewardStrip.Object.Rect);
        UIMoneySkillEffect flight = UIWindowManager.Instance.GetPopup<UI_MoneyAlarm>()!.m_Flight;
        float distance = 0f;
        for (; flight.Object.GetAllInChildren<Image>() is [var gold, var gem]; Pilot.Step())
            distance = gem.Rect.AnchoredPosition.X - gold.Rect.AnchoredPosition.X;
        Assert.InRange(distance, 100f, 200f);
    }

    /// <summary>They aren't an item, so without their own text nobody would know what the number means.</summary>
    [Fact]
    public void Campus_points_are_labelled()
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        RewardStrip.ReceiveReward(new RoundRewards([]) { TeamActivityPoint = 5 });
        RewardStrip.SetUI();
        Pilot.WaitSeconds(1f);
        UIResultRewardInfo entry = Assert.Single(RewardStrip.Object.GetAllInChildren<UIResultRewardInfo>());
        Assert.Equal("5", entry.m_itemCountText.text);
        Assert.Contains(CTextData.GetText("CAMPUS_POINT"), entry.m_Tooltip.tooltipUpdateText!());
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(0, true)]
    public void The_last_coins_the_box_takes_are_visible(int coins, bool isBoxFull)
    {
        Q4.MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { matchBoxCoin = ushort.MaxValue }, isUpdate: false);
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        RewardStrip.ReceiveReward(new RoundRewards([]) { Coins = coins });
        RewardStrip.SetUI();
        Pilot.WaitSeconds(1f);
        UIResultRewardInfo entry = Assert.Single(RewardStrip.Object.GetAllInChildren<UIResultRewardInfo>());
        Assert.Equal((isBoxFull, !isBoxFull), (entry.m_notEnoughCoin.Object.Active, entry.m_itemIcon.Object.Active));
    }
}
