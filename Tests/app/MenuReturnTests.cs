using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>What a menu shows to a player who comes back to it.</summary>
public sealed class MenuReturnTests : ConnectedLobbyTest
{
    static UIWindowManager Windows => UIWindowManager.Instance!;

    /// <summary>Menus with a choice inside them that isn't the default: never the first tab, shelf, course, hole or recipe.</summary>
    static (eMENU_MODE Menu, Metadata Place)[] MenuPlaces =>
    [
        (eMENU_MODE.MISSION, new() { { "TAB_TYPE", MISSION_TAB_TYPE.WEEKLY } }),
        (eMENU_MODE.GACHA, new() { { "menuTab", $"{GACHA_MENU_PANEL.MONEY}" }, { "TOGGLE", eITEM_TAB.PRODUCT_KEY } }),
        (eMENU_MODE.GEAR, new() { { "TAB_TYPE", ITEM_TYPE.USE } }),
        (eMENU_MODE.COSTUME_SHOP, new() { { "COSTUME_SHOP_PANEL", COSTUME_SHOP_PANEL.COSTUME_SET }, { "SET", 7 } }),
        (eMENU_MODE.COSTUME_SHOP, new() { { "COSTUME_SHOP_PANEL", COSTUME_SHOP_PANEL.COSTUME_CP }, { "selectTab", ITEM_TYPE.FACE } }),
        (eMENU_MODE.FITTINGROOM_CHARACTER, new() { { "selectTab", ITEM_TYPE.FACE } }),
        (eMENU_MODE.CADDIE_INFO, new() { { "CADDIE", eCADDIE_TYPE.P02 } }),
        (eMENU_MODE.TRAINING_MODE, new() { { "courseNum", 1 }, { "teeNum", 2 } }),
        (eMENU_MODE.WORKSHOP, new() { { "SHELF", eWORKSHOP_CATEGORY.COSTUME_D02 },
            { "RECIPE", WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.COSTUME_D02).First().First() } }),
        (eMENU_MODE.PRACTICE, new() { { "HOLE", 5 } }),
        (eMENU_MODE.CADDIE, new() { { "CADDIE", eCADDIE_TYPE.P02 } }),
        (eMENU_MODE.FITTINGROOM_CADDIE, new() { { "SelectedCaddie", eCADDIE_TYPE.P02 }, { "selectTab", ITEM_TYPE.BODY } }),
        (eMENU_MODE.CHARACTER_SCREENSHOT, new() { { "CADDIE", eCADDIE_TYPE.P02 } }),
        (eMENU_MODE.EMOTICON, new() { { "TAB", 1 }, { "EMOTICON", 600104 } }),
        (eMENU_MODE.FRIEND, new() { { "TAB", eFRIEND_TAB.ADD } }),
        (eMENU_MODE.CLAN, new() { { "TAB", TAB_DEFINE.Create } }),
    ];

    [Fact]
    public void The_way_back_leads_to_where_the_player_has_left_each_menu()
    {
        LoginData.Instance.teamName = "Larks";
        CharacterSlotManager.Instance.SetCaddieInfos(
            [new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P01 }, new CADDIE_INFO { slotIndex = (byte)eCADDIE_TYPE.P02 }]);
        foreach ((eMENU_MODE menu, Metadata place) in MenuPlaces)
        {
            ChangeMenu(() => Windows.RunMenuChange(new MenuChange(menu)), menu);
            string defaultBookmark = $"{Windows.CurrentMenuBase!.Bookmark}";
            ChangeMenu(() => Windows.RunMenuChange(new MenuChange(eMENU_MODE.LOBBY)), eMENU_MODE.LOBBY);
            ChangeMenu(() => Windows.RunMenuChange(new MenuChange(menu) { Metadata = place }), menu);
            string bookmark = $"{Windows.CurrentMenuBase!.Bookmark}";
            Assert.NotEqual(defaultBookmark, bookmark);
            Assert.All(Windows.CurrentMenuBase.Bookmark!.Where(entry => place.ContainsKey(entry.Key)),
                entry => Assert.Equal(place[entry.Key], entry.Value));
            ChangeMenu(() => Windows.RunMenuChange(new MenuChange(eMENU_MODE.ALBUM)), eMENU_MODE.ALBUM);
            ChangeMenu(() => Windows.ChangeMenu(menu, isPrevious: true), menu);
            Assert.Equal(bookmark, $"{Windows.CurrentMenuBase!.Bookmark}");
        }
    }

    void ChangeMenu(Action changeMenu, eMENU_MODE menu)
    {
        changeMenu();
        pilot.WaitUntil($"{menu} is there", () => Windows.CurrentMenu == menu);
        pilot.WaitSeconds(0.5f);
    }
}
