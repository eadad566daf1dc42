using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Brings gear to the Tinker Shed, and leaves with something better.</summary>
sealed class ShedVisit : Scenario
{
    const int BrambleDriver = 410041;

    static readonly int[] CheapGear = [410021, 410022, 410023];

    public override string Name => "workshop";

    public override string Summary => "two pieces of gear become a better one in the Tinker Shed";

    static InventoryManager Inventory => InventoryManager.Instance;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        BuyGear(pilot, BrambleDriver);
        foreach (int gearId in CheapGear) BuyGear(pilot, gearId);
        CNetwork.Instance.GAME_REQ_GEAR_DESTROY(
            [.. CheapGear.Select(static id => Inventory.GetHaveItemByTableId(id)).Select(static gear => new GEAR_SIMPLE_INFO
        {
            gearType = ItemManager.GetServerGearType(gear.itemInfo.type), itemUniqueId = Inventory.GetServerUniqueId(gear.server_idx),
        })]);
        pilot.WaitUntil("the gear has become parts", static () => Inventory.GetHaveGearPieceCount() > 0);

        UIWindowManager.Instance!.EnterMenu(eMENU_MODE.WORKSHOP);
        pilot.WaitUntil("the shed opens", static () => UIWindowManager.Instance!.GetMenu<UI_WorkShop>() is not null);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("gear");
        foreach (string tab in (string[])["TabClothes", "TabGoods", "TabFair", "TabGear"])
        {
            pilot.Tap(tab);
            pilot.WaitSeconds(0.3f);
            pilot.TakePicture(tab);
        }
        SelectRecipe("SHED_WILDFEATHER");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("choice");
        pilot.Tap("OnClickChoices");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("choices");
        pilot.Tap("OnClose");
        pilot.WaitSeconds(0.7f);
        SelectRecipe("SHED_BETTER_GEAR");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("recipe");
        pilot.Tap("OnClickPercentageInfo");
        pilot.WaitSeconds(0.7f);
        pilot.TakePicture("odds");
        pilot.Tap("OnClose");
        pilot.WaitSeconds(0.7f);
        for (int slot = 0; slot < 2; slot++)
        {
            UIWindowManager.Instance.GetMenu<UI_WorkShop>()!.Object.GetAllInChildren<UI_WorkShopMaterialItem>()[slot].OnClick();
            pilot.WaitSeconds(0.7f);
            UI_WorkShopConditionMaterialSelectPopop popup = UIWindowManager.Instance.GetPopup<UI_WorkShopConditionMaterialSelectPopop>()!;
            popup.Object.GetAllInChildren<UIGoodsCard>()[0].OnClickCard();
            pilot.WaitSeconds(0.3f);
            pilot.TakePicture($"pick-{slot + 1}");
            pilot.Tap("OnClickOK");
            pilot.WaitSeconds(0.7f);
        }
        Changes.Mark(); // other changes must not empty the slots
        pilot.Step(3);
        pilot.TakePicture("ready");
        pilot.Tap("OnClickMake");
        pilot.WaitUntil("the recipe is made", static () => UIWindowManager.Instance!.GetPopup<UI_WorkShopResult>() is not null);
        pilot.WaitSeconds(2.1f);
        pilot.ShowTooltip(UIWindowManager.Instance.GetPopup<UI_WorkShopResult>()!.m_Made.Object.Rect, "made");
        pilot.Tap("OnClose");
        pilot.WaitSeconds(1f);
        pilot.TakePicture("after");
        int itemsBefore = Inventory.GetHaveItemDic().Count;

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        if (Inventory.GetHaveItemDic().Count != itemsBefore) throw new PilotException("Something was lost overnight.");
        return $"made a thing of rank {Inventory.GetHaveItemDic().Values.Max(static item => item.itemInfo.IsGear() ? item.rank : 0)}";
    }

    static void SelectRecipe(string group)
    {
        WorkShopData recipe = WorkShopManager.Instance.GetWorkShopMakingGroup(eWORKSHOP_CATEGORY.GEAR)
            .First(row => row.First().name == group).First();
        UIWindowManager.Instance!.GetMenu<UI_WorkShop>()!.OnClickMakingItem(recipe);
    }

    static void BuyGear(GamePilot pilot, int gearId)
    {
        CNetwork.Instance.GAME_REQ_SHOP_BUY(CCashShop.Instance.GetShopItemFromRewardTableId(gearId)!, 1);
        pilot.WaitUntil("it is bought", () => Inventory.GetHaveItemByTableId(gearId) != ServerItemData.NULL);
    }
}
