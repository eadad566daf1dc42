/*
 * Buys four pieces of gear, destroys the three cheap ones for parts, makes a recipe in the
 * workshop and checks that the bag keeps its size over a new login. Fly holds the whole order: the
 * gear must be in the bag before it can be destroyed, and parts must be there before the menu is
 * opened. Buy and Choose talk to the managers and the menu directly, while the rest is tapped as a
 * player would.
 */
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Brings gear to the Tinker Shed, and leaves with something better.</summary>
sealed class TinkerShed : Scenario
{
    const int BrambleDriver = 410041;

    static readonly int[] Cheap = [410021, 410022, 410023];

    public override string Name => "workshop";

    public override string Summary => "two pieces of gear become a better one in the Tinker Shed";

    static InventoryManager Bag => InventoryManager.Instance;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        Buy(pilot, BrambleDriver);
        foreach (int gear in Cheap) Buy(pilot, gear);
        // The request needs the server's gear type and unique id, so each table id is first looked
        // up in the bag. That works only because Buy has waited until the piece arrived.
        CNetwork.Instance.GAME_REQ_GEAR_DESTROY(
            [.. Cheap.Select(static id => Bag.GetHaveItemByTableId(id)).Select(static gear => new GEAR_SIMPLE_INFO
        {
            gearType = ItemManager.GetServerGearType(gear.itemInfo.type), itemUniqueId = Bag.GetServerUniqueId(gear.server_idx),
        })]);
        pilot.Until("the gear has become parts", static () => Bag.GetHaveGearPieceCount() > 0);

        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.WORKSHOP);
        pilot.Until("the shed opens", static () => UIWindowManager.Instance!.GetMenu<UI_WorkShop>() is not null);
        pilot.Seconds(1f);
        pilot.Picture("gear");
        foreach (string tab in (string[])["TabClothes", "TabGoods", "TabFair", "TabGear"])
        {
            pilot.Tap(tab);
            pilot.Seconds(0.3f);
            pilot.Picture(tab);
        }
        Choose("SHED_WILDFEATHER");
        pilot.Seconds(0.3f);
        pilot.Picture("choice");
        pilot.Tap("OnClickChoices");
        pilot.Seconds(0.7f);
        pilot.Picture("choices");
        pilot.Tap("OnClose");
        pilot.Seconds(0.7f);
        Choose("SHED_BETTER_GEAR");
        pilot.Seconds(0.3f);
        pilot.Picture("recipe");
        pilot.Tap("OnClickPercentageInfo");
        pilot.Seconds(0.7f);
        pilot.Picture("odds");
        pilot.Tap("OnClose");
        pilot.Seconds(0.7f);
        // Slots 0 and 1 are filled alike, giving pick-1 and pick-2. The popup is fetched anew in
        // each pass, since every slot click asks for its own choice.
        for (int slot = 0; slot < 2; slot++)
        {
            UIWindowManager.Instance.GetMenu<UI_WorkShop>()!.Object.GetAllInChildren<UI_WorkShopMaterialItem>()[slot].OnClick();
            pilot.Seconds(0.7f);
            UI_WorkShopConditionMaterialSelectPopop popup = UIWindowManager.Instance.GetPopup<UI_WorkShopConditionMaterialSelectPopop>()!;
            popup.Object.GetAllInChildren<UIGoodsCard>()[0].OnClickCard();
            pilot.Seconds(0.3f);
            pilot.Picture($"pick-{slot + 1}");
            pilot.Tap("OnClickOK");
            pilot.Seconds(0.7f);
        }
        Changes.Mark(); // other changes must not empty the slots
        pilot.Step(3);
        pilot.Picture("ready");
        pilot.Tap("OnClickMake");
        pilot.Until("the recipe is made", static () => UIWindowManager.Instance!.GetPopup<UI_WorkShopResult>() is not null);
        pilot.Seconds(2.1f);
        pilot.ReadTip(UIWindowManager.Instance.GetPopup<UI_WorkShopResult>()!.m_Made.Object.Rect, "made");
        pilot.Tap("OnClose");
        pilot.Seconds(1f);
        pilot.Picture("after");
        // Counted only after the recipe is made, so that the gear spent on it doesn't look like a
        // loss after the login.
        int owned = Bag.GetHaveItemDic().Count;

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        if (Bag.GetHaveItemDic().Count != owned) throw new PilotFault("Something was lost overnight.");
        // Anything that isn't gear counts as 0, so the result is the highest rank among all the
        // gear in the bag.
        return $"made a thing of rank {Bag.GetHaveItemDic().Values.Max(static item => item.itemInfo.IsGear() ? item.rank : 0)}";
    }

    static void Choose(string group)
    {
        // A group is known by the name of its first row, and that row is the recipe handed to the
        // menu. First throws if no group has the name.
        WorkShopData recipe = WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.GEAR)
            .First(row => row.First().name == group).First();
        UIWindowManager.Instance!.GetMenu<UI_WorkShop>()!.OnClickMakingItem(recipe);
    }

    static void Buy(GamePilot pilot, int gear)
    {
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(gear)!, 1);
        // An item that isn't owned is found as ServerItemData.NULL, so the wait compares with that
        // and not with null.
        pilot.Until("it is bought", () => Bag.GetHaveItemByTableId(gear) != ServerItemData.NULL);
    }
}
