using System.Numerics;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

public sealed class PrizeBoxTests : WidgetTest
{
    [Fact]
    public void A_box_skipped_while_shaking_leaves_without_opening()
    {
        Windows.ShowGachaResult(new BoxPrizes("box-epic",
            [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GEAR, itemId = 410052, itemCount = 1, itemRank = (byte)eITEM_RANK.LEGENDARY }]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        UI_GachaBox3DOpen box = result.m_3dboxObjInstace;
        result.OnClickNext();
        Run(0.8f);
        Assert.Equal(UI_GachaBox3DOpen.BOX_STATE.OPEN, box.BoxState);
        result.OnClose();
        Run(0.5f);
        Assert.False(box.m_Picture.Object.Active);
    }

    /// <summary>A player in a hurry must not miss the best prize.</summary>
    [Fact]
    public void A_golden_card_waits_for_its_own_touch()
    {
        Windows.ShowGachaBoxResult(new BoxPrizes("box-epic",
        [
            new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 },
            new ITEM_INFO { itemType = (byte)eITEM_TYPE.GEAR, itemId = 410091, itemCount = 1, itemRank = (byte)eITEM_RANK.LEGENDARY },
        ]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        result.OnClose();
        result.OnClose();
        Run(0.5f);
        result.OnClickNext();
        Run(0.5f);
        UI_GachaItemAniHelper[] cards = [.. result.m_RewardResultRoot.Object.GetAllInChildren<UI_GachaItemAniHelper>()];
        Assert.Equal((true, false, false), (cards[0].IsOpen, cards[1].IsOpen, result.m_OKBtn.Active));
        cards[1].OnClickCard();
        Assert.True(result.m_Legend.Active);
        Run(0.4f);
        Assert.InRange(result.m_LegendStars.m_Stars.Count(static star => star.Object.Active), 1, 4); // they appear one by one
        Run(1f);
        result.OnClickNext();
        Assert.Equal((false, true), (result.m_Legend.Active, result.m_OKBtn.Active));
    }

    [Fact]
    public void Effects_bursting_from_an_epic_card_disappear_afterwards()
    {
        Windows.ShowGachaBoxResult(new BoxPrizes("box-epic",
            [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GEAR, itemId = 410071, itemCount = 1, itemRank = (byte)eITEM_RANK.EPIC }]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        result.OnClose();
        UI_GachaItemAniHelper card = result.m_RewardResultRoot.Object.GetInChildren<UI_GachaItemAniHelper>()!;
        card.Open();
        Run(0.6f);
        Assert.True(card.m_HeroEffect_CardOpen.Active);
        Run(0.7f);
        Assert.False(card.m_HeroEffect_CardOpen.Active);
    }

    /// <summary>Gear has half a star for each level, and a moon for each full row of stars before.</summary>
    [Theory]
    [InlineData(1, 0, 1f, 1)]
    [InlineData(3, 1, 3.5f, 1)]
    [InlineData(5, 0, 5f, 1)]
    [InlineData(5, 3, 1.5f, 2)]
    public void Stars_show_rank_and_level(int rank, int level, float stars, int moons)
    {
        Windows.ShowGachaBoxResult(
            new BoxPrizes("box-epic",
                [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GEAR, itemId = 410021, itemCount = 1, itemRank = (byte)rank,
                    enchantCount = level }]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        result.OnClose();
        UI_PrizeStars prizeStars = result.m_RewardResultRoot.Object.GetInChildren<UI_GachaItemAniHelper>()!.starRank;
        Assert.Equal((stars, moons), (prizeStars.m_Stars.Where(static star => star.Object.Active).Sum(static star => star.FillAmount),
            prizeStars.m_Moons.Count(static moon => moon.Active)));
    }

    [Fact]
    public void A_box_also_opens_where_the_hint_says_so()
    {
        Windows.ShowGachaBoxResult(new BoxPrizes("box-clothes", [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        Vector2 hint = UISpace.GetCenterPixel(result.m_HintPlate.Get<UIRect>()!);
        Drag(hint, hint);
        Run(0.8f);
        Assert.Equal(UI_GachaBox3DOpen.BOX_STATE.END, result.m_3dboxObjInstace.BoxState);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // while the picture is still opening
    public void A_prize_with_only_a_picture_opens_by_itself(bool isSkipped)
    {
        Windows.ShowGachaBoxResult(
            new BoxPrizes("food-basket", [.. Enumerable.Repeat(new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }, 2)]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        Assert.NotNull(Windows.GetPopup<UI_GachaBoxOpenPopup>());
        if (isSkipped) result.OnClose();
        Run(3f);
        Assert.Null(Windows.GetPopup<UI_GachaBoxOpenPopup>());
        Assert.Equal((!isSkipped, isSkipped), (result.m_OpenAllBtn.Active, result.m_OKBtn.Active));
    }

    /// <summary>Only a finger that stays down shows all prizes at once, not a long frame in which something is loaded.</summary>
    [Fact]
    public void A_tap_in_a_long_frame_skips_nothing()
    {
        Windows.ShowGachaBoxResult(
            new BoxPrizes("box-lark", [.. Enumerable.Repeat(new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }, 3)]));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        Drag(new Vector2(20f, 400f), new Vector2(20f, 400f), frameTime: 0.6f);
        Assert.False(result.m_OKBtn.Active);
        Drag(new Vector2(20f, 400f), new Vector2(20f, 400f), frameTime: 0.1f, heldFrames: 6);
        Assert.True(result.m_OKBtn.Active);
    }

    /// <summary>The tailor's boxes are also sold in the lobby, no matter which shop was open last.</summary>
    [Fact]
    public void A_box_shows_the_stamps_of_its_own_card()
    {
        CGacha.Instance.m_GachaType = eGACHA_POINT_TYPE.eGEAR_GACHA_POINT;
        CGacha.Instance.SetCard(eGACHA_POINT_TYPE.eGEAR_GACHA_POINT, new GACHA_POINT_CLIENT_INFO { gachaPoint = 23 });
        CGacha.Instance.SetCard(eGACHA_POINT_TYPE.eCOSTUME_GACHA_POINT,
            new GACHA_POINT_CLIENT_INFO { groupID = 1, gachaPoint = 7, rewardedReward = 1 });
        Windows.ShowGachaResult(new BoxPrizes("box-clothes", [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }],
            CCashShop.Instance.GetItem(3101)));
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        for (int i = 0; i < 20 && !result.m_PointRow.Object.Active; i++)
        {
            result.OnClickNext();
            Run(1f);
        }
        Run(1f);
        Assert.Contains("7", result.m_PointRow.m_Point.text);
        Assert.Equal(0.7f, result.m_PointRow.m_Gauge.Value, 3); // of the ten stamps for the next present
    }

    /// <summary>Spent gems can't be given back.</summary>
    [Theory]
    [InlineData(3102, true, false)]
    [InlineData(3103, true, true)] // the first ones cost half
    [InlineData(3102, false, true)]
    public void Buying_more_boxes_needs_no_question_while_the_price_is_the_same(int boughtItem, bool isFullPrice, bool shouldAsk)
    {
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(new DateTime(2027, 1, 5)));
        CCashShop.Instance.SetBuyLimit(new SHOP_BUY_LIMIT_INFO { limitGroup = 3103, buyCount = 1 });
        Windows.ShowPurchase(CCashShop.Instance.GetItem(boughtItem)!, [[new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }]],
            isFullPrice);
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        result.OnClose();
        Assert.True(result.m_BuyAgainBtn.Object.Active);
        Assert.Equal(shouldAsk, !result.m_BuyAgainBtn.continueBuy);
    }

    /// <summary>A daily picnic box takes the place of the welcome box once that has been opened.</summary>
    [Theory]
    [InlineData(3007, false)]
    [InlineData(3006, true)]
    public void Only_more_of_the_same_boxes_are_offered(int boughtItem, bool hasMore)
    {
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(new DateTime(2027, 1, 5)));
        CCashShop.Instance.SetBuyLimit(new SHOP_BUY_LIMIT_INFO { limitGroup = 3007, buyCount = 1 });
        Windows.ShowPurchase(CCashShop.Instance.GetItem(boughtItem)!, [[new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }]],
            isFullPrice: true);
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        result.OnClose();
        Assert.Equal(hasMore, result.m_BuyAgainBtn.Object.Active);
    }

    /// <summary>The boxes of these days can't be bought any more, so a click must not buy others without asking.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(9, false)]
    public void Boxes_bought_after_their_days_are_different_and_need_a_question(int day, bool buysWithoutQuestion)
    {
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(new DateTime(2026, 12, 4, 12, 0, 0)));
        Windows.ShowGachaBoxResult(new BoxPrizes("box-lark", [new ITEM_INFO { itemType = (byte)eITEM_TYPE.GOLD, itemCount = 5 }],
            CCashShop.Instance.GetItem(3151))
        { IsPriceConfirmed = true });
        Run(0.5f);
        UI_GachaResult result = Windows.GetPopup<UI_GachaResult>()!;
        result.OnClose();
        TimeManager.Instance.SetStartTimeAsLogin(TimeManager.GetServerDBTimeStamp(new DateTime(2026, 12, day)));
        result.RefreshRender();
        Assert.Equal(buysWithoutQuestion, result.m_BuyAgainBtn.continueBuy);
    }
}
