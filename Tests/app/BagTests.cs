using NetMessage;
using Plumefrolic.Pilot;
using Q4;

namespace Plumefrolic.Tests;

public sealed class BagTests : IDisposable
{
    readonly GamePilot pilot = new(new PilotOptions(), static _ => { });

    public void Dispose() => pilot.Dispose();

    [Fact]
    public void Bought_and_worn_items_are_kept_overnight()
    {
        Scenario.All.Single(scenario => scenario.Name == "bag").Run(pilot);
        Assert.Empty(pilot.Errors);
    }

    [Fact]
    public void Packages_shown_over_the_bag_are_not_missing_items()
    {
        OpenBag();
        UIWindowManager windows = UIWindowManager.Instance!;
        (eITEM_TYPE Kind, int Id)[] items =
            [(eITEM_TYPE.SELECT_PACKAGE, 495004), (eITEM_TYPE.PACKAGE, 496001), (eITEM_TYPE.BIRDIE_PASS, 496301),
                (eITEM_TYPE.CADDIE, 3), (eITEM_TYPE.EMOTICON, 600104), (eITEM_TYPE.EVENT_TICKET, 1)];
        windows.ShowRewardPopup(
            [.. items.Select(static item => new ITEM_INFO { itemType = (byte)item.Kind, itemId = item.Id, itemCount = 1 })]);
        pilot.WaitSeconds(0.5f);
        Assert.Null(windows.GetPopup<UIMessageBoxOK>());
    }

    UI_Gear OpenBag()
    {
        pilot.EnterLobby();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ChangeMenu(eMENU_MODE.GEAR);
        pilot.WaitUntil("the bag opens", () => windows.CurrentMenu == eMENU_MODE.GEAR);
        return (UI_Gear)windows.CurrentMenuBase!;
    }

    /// <summary>Golfers don't speak for each piece that is put on, nor when the player only turns to the next one.</summary>
    [Fact]
    public void Golfers_speak_when_their_bag_opens()
    {
        foreach (eCHAR_TYPE golfer in (eCHAR_TYPE[])[eCHAR_TYPE.D01, eCHAR_TYPE.D02])
            CharacterSlotManager.Instance.SetServerCreateCharInfo(new CHARACTER_INFO { slotIndex = (byte)golfer, level = 9 });
        UI_Gear bag = OpenBag();
        Assert.True(IsSpoken());
        pilot.WaitSeconds(1.5f);
        Assert.False(IsSpoken());
        bag.m_CharSelector.OnClickNext();
        pilot.Step(2);
        Assert.False(IsSpoken());

        static bool IsSpoken() => SoundManager.Instance!.IsPlayingChannel((int)SoundManager.EnumAudioSourceIndex.voice);
    }

    [Fact]
    public void The_inspected_club_is_on_display_unless_the_golfer_holds_it()
    {
        UI_Gear bag = OpenBag();
        Assert.Null(CPlayerManager.GetOutGameClubParts(eCLUB_GROUP.CG_WOODS));
        bag.SelectTab(nameof(ITEM_TYPE.PUTTER));
        Assert.True(CPlayerManager.GetOutGameClubParts(eCLUB_GROUP.CG_PUTTER)!.Active);
        Assert.False(CPlayerManager.GetOutGameClubParts(eCLUB_GROUP.CG_IRON)!.Active);
        bag.SelectTab(nameof(ITEM_TYPE.GOLF_BALL));
        Assert.Null(CPlayerManager.GetOutGameClubParts(eCLUB_GROUP.CG_PUTTER));
    }

    [Fact]
    public void Gold_from_sold_items_flies_to_the_purse()
    {
        const int MovingKitId = 420001;
        OpenBag();
        UIWindowManager windows = UIWindowManager.Instance!;
        CAccountLevelData.Instance.AccountInfo.SetMoney(eITEM_TYPE.GOLD, 1000);
        InventoryManager.Instance.SetServerGearScroll(new GEAR_SCROLL_INFO { scrollUniqueID = 2, scrollID = MovingKitId, scrollCount = 3 },
            isNew: false, isAdd: false);
        windows.ShowPopupGearScrollSell(InventoryManager.GetServerIndex(2, ITEM_TYPE.GEAR_SCROLL));
        pilot.WaitSeconds(0.7f);
        var answer = new sGAME_ANS_GEAR_SCROLL_SELL
        {
            itemUniqueId = 2, remainItemCount = 1, remainMoneyType = eITEM_TYPE.GOLD,
            remainMoneyCount = 1060
        };
        PacketHandlers.Of(typeof(CNetwork)).Call(CNetwork.Instance, MessageCatalog.GetId(answer.GetType()), answer);
        pilot.WaitSeconds(0.3f);
        Assert.Null(windows.GetPopup<UI_GearScrollSell>());
        Q4Text goldText = windows.GetPopup<UI_MoneyAlarm>()!.Object.GetInChildren<UI_MoneyAlarmItem>()!.m_moneyValue;
        Assert.Equal("1,000", goldText.text);
        pilot.WaitSeconds(1.7f);
        Assert.Equal("1,060", goldText.text);
    }

    /// <summary>The pieces are the player's own, not just any of the line, so that it's clear which gear is meant.</summary>
    [Fact]
    public void Choosing_a_special_gear_line_shows_its_pieces_and_bonuses()
    {
        pilot.EnterLobby();
        UIWindowManager windows = UIWindowManager.Instance!;
        windows.ShowSingleGearSetSelect([new SingleGearSetItem(ItemManager.Instance.GetGearSetItemData(1)!, [411021, 410032, 410033])],
            static _ => { });
        pilot.WaitSeconds(0.5f);
        UI_SingleGearSetRow row = windows.GetPopup<UI_SingleGearSetSelect>()!.Object.GetInChildren<UI_SingleGearSetRow>()!;
        Assert.Equal(3, row.m_Frames.Count(static frame => frame.Object.Active));
        // two more abilities need six pieces
        Assert.Equal(ItemManager.Instance.GetGearSetAbilityData(330010101)!.GetDescStr(), row.m_Ability.text);
    }
}
