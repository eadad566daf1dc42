using Engine;
using NetMessage;
using static Plumefrolic.Pilot.Purse;

namespace Plumefrolic.Tests;

/// <summary>The rewards that a round's end shows one after the other.</summary>
public sealed class RewardStripTests : GolferTest
{
    static ITEM_INFO Item(eITEM_TYPE type, int count) => new() { itemType = (byte)type, itemCount = count };

    static UIResultRewardPanelInfo Strip =>
        ((UIRoundResultSingle)UIWindowManager.Instance!.InGame!.UiRoundResultGroup!).uiResultRewardPanelInfo;

    static IEnumerable<string> Shown => Strip.Object.GetAllBelow<UIResultRewardInfo>().Select(static entry => entry.m_itemCountText.text);

    [Fact]
    public void What_golfers_learned_comes_first_then_money_then_things_and_what_comes_late_finds_its_place()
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
        Strip.PayRest();
        Assert.Equal(before + 40, Gold);
    }

    [Theory]
    [InlineData(eITEM_TYPE.GEAR_SCROLL)]
    [InlineData(eITEM_TYPE.CASH)]
    public void Money_that_is_told_a_moment_late_is_counted_too(eITEM_TYPE before)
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

    /// <summary>Its coins set off while the counters still come in.</summary>
    [Fact]
    public void What_a_failed_stage_has_earned_flies_to_a_counter_for_each_kind()
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([Item(eITEM_TYPE.GOLD, 1), Item(eITEM_TYPE.CASH, 1)]));
        Strip.PayFrom(Strip.Object.Rect);
        UIMoneySkillEffect flight = UIWindowManager.Instance.GetPopup<UI_MoneyAlarm>()!.m_Flight;
        float apart = 0f;
        for (; flight.Object.GetAllBelow<Image>() is [var gold, var gem]; Pilot.Step())
            apart = gem.Rect.AnchoredPosition.X - gold.Rect.AnchoredPosition.X;
        Assert.InRange(apart, 100f, 200f);
    }

    /// <summary>They are no item: without words of their own nobody would know what the number is.</summary>
    [Fact]
    public void Points_for_the_campus_say_what_they_are()
    {
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([]) { TeamActivityPoint = 5 });
        Strip.SetUI();
        Pilot.Seconds(1f);
        UIResultRewardInfo entry = Assert.Single(Strip.Object.GetAllBelow<UIResultRewardInfo>());
        Assert.Equal("5", entry.m_itemCountText.text);
        Assert.Contains(CTextData.GetText("CAMPUS_POINT"), entry.m_Tooltip.tooltipUpdateText!());
    }

    [Theory]
    [InlineData(7, false)]
    [InlineData(0, true)]
    public void The_last_coins_that_the_box_takes_are_seen(int coins, bool saysWhy)
    {
        Q4.MatchModeManager.Instance.SetServerMatchData(new sCACHE_MATCH_INFO { matchBoxCoin = ushort.MaxValue }, isUpdate: false);
        UIWindowManager.Instance!.InGame!.UiRoundResultGroup!.Object.Active = true;
        Strip.ReceiveReward(new RoundRewards([]) { Coins = coins });
        Strip.SetUI();
        Pilot.Seconds(1f);
        UIResultRewardInfo entry = Assert.Single(Strip.Object.GetAllBelow<UIResultRewardInfo>());
        Assert.Equal((saysWhy, !saysWhy), (entry.m_notEnoughCoin.Object.Active, entry.m_itemIcon.Object.Active));
    }
}
