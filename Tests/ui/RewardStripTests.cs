using Engine;
using NetMessage;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Tests;

/// <summary>The rewards that are shown one after the other at the end of a round.</summary>
public sealed class RewardStripTests : GolferTest
{
    static ITEM_INFO Item(eITEM_TYPE type, int count) => new() { itemType = (byte)type, itemCount = count };

    static UIResultRewardPanelInfo Strip =>
        ((UIRoundResultSingle)UIWindowManager.Instance!.InGame!.UiRoundResultGroup!).uiResultRewardPanelInfo;

    static IEnumerable<string> Shown =>
        Strip.Object.GetAllInChildren<UIResultRewardInfo>().Select(static entry => entry.m_itemCountText.text);

    [Fact]
    public void Learned_skills_come_before_money_and_items_and_late_rewards_find_their_place()
    {
        uint before = Gold;
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([Item(eITEM_TYPE.GEAR_SCROLL, 3), Item(eITEM_TYPE.GOLD, 40)]) { Coins = 7 });
        Strip.SetUI();
        Pilot.Seconds(2f);
        Strip.ReceiveReward(
            new RoundRewards([Item(eITEM_TYPE.GOLD, 50)]) { IsPaid = true, Growth = [new GolferGrowth(eCHAR_TYPE.D01, 1, 2, 0)] });
        Pilot.Seconds(3f);
        Assert.Equal(["1", "2", "40", "50", "3", "7"], Shown);
        Strip.PayRemainingMoney();
        Assert.Equal(before + 40, Gold);
    }

    [Theory]
    [InlineData(eITEM_TYPE.GEAR_SCROLL)]
    [InlineData(eITEM_TYPE.CASH)]
    public void Money_reported_a_moment_late_is_counted_too(eITEM_TYPE before)
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([Item(before, 3)]));
        Strip.SetUI();
        Pilot.Seconds(0.1f);
        Strip.ReceiveReward(new RoundRewards([Item(eITEM_TYPE.GOLD, 40)]));
        Pilot.Until("the gold is seen", static () => Shown.Contains("40"));
        Pilot.Seconds(0.3f);
        Assert.True(UIWindowManager.Instance.GetPopup<UI_MoneyAlarm>()?.Counts(UI_TopBarItemControl.eTopbarItemType.TOP_GOLD));
    }

    /// <summary>The coins start to fly while the counters are still appearing.</summary>
    [Fact]
    public void A_failed_stages_earnings_fly_to_one_counter_per_kind()
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([Item(eITEM_TYPE.GOLD, 1), Item(eITEM_TYPE.CASH, 1)]));
        Strip.PayFrom(Strip.Object.Rect);
        UIMoneySkillEffect flight = UIWindowManager.Instance.GetPopup<UI_MoneyAlarm>()!.m_Flight;
        float apart = 0f;
        for (; flight.Object.GetAllInChildren<Image>() is [var gold, var gem]; Pilot.Step())
            apart = gem.Rect.AnchoredPosition.X - gold.Rect.AnchoredPosition.X;
        Assert.InRange(apart, 100f, 200f);
    }

    /// <summary>They aren't an item, so without their own text nobody would know what the number means.</summary>
    [Fact]
    public void Campus_points_are_labelled()
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([]) { TeamActivityPoint = 5 });
        Strip.SetUI();
        Pilot.Seconds(1f);
        UIResultRewardInfo entry = Assert.Single(Strip.Object.GetAllInChildren<UIResultRewardInfo>());
        Assert.Equal("5", entry.m_itemCountText.text);
        Assert.Contains(CTextData.GetText("CAMPUS_POINT"), entry.m_Tooltip.tooltipUpdateText!());
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(0, true)]
    public void The_last_coins_the_box_takes_are_visible(int coins, bool saysWhy)
    {
        Q4.MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { matchBoxCoin = ushort.MaxValue }, isUpdate: false);
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([]) { Coins = coins });
        Strip.SetUI();
        Pilot.Seconds(1f);
        UIResultRewardInfo entry = Assert.Single(Strip.Object.GetAllInChildren<UIResultRewardInfo>());
        Assert.Equal((saysWhy, !saysWhy), (entry.m_notEnoughCoin.Object.Active, entry.m_itemIcon.Object.Active));
    }
}
