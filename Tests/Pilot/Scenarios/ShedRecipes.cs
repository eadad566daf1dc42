using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Makes all recipes of the Tinker Shed, with everything that they take. The server must have the same items after each.</summary>
sealed class ShedRecipes : Scenario
{
    const int FinestClothesId = 510111;

    static readonly int[] DriverIdsByRank = [0, 410021, 410041, 410051, 410071, 410091];

    public override string Name => "wares";

    public override string Summary => "everything that the Tinker Shed makes is made once, and the server counts the same";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static WorkShopManager Workshop => WorkShopManager.Instance;

    static UI_WorkShop ShedMenu => Windows.GetMenu<UI_WorkShop>()!;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        WorkShopData[] recipes = [.. Enumerable.Range(0, (int)eWORKSHOP_CATEGORY.MAX)
            .SelectMany(static shelf => Workshop.GetWorkShopMakingGroup((eWORKSHOP_CATEGORY)shelf)).SelectMany(static row => row)];
        (eITEM_TYPE, int, int)[] materials =
        [
            .. recipes.SelectMany(static recipe => Workshop.GetCommonMaterial(recipe.commonMatGroupId))
            .Select(static material => (material.matType, material.matCount, material.matId)),
            .. recipes.SelectMany(static recipe => Workshop.GetConditionMaterial(recipe.conditionMatGroupId))
            .Select(static slot => ChooseItem(slot.First())),
        ];
        pilot.GiveItems(materials);
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        MenuTour.CloseGreetings(pilot);
        Possessions.ReloadFromServer(pilot);
        Windows.EnterMenu(eMENU_MODE.WORKSHOP);
        pilot.WaitUntil("the shed opens", static () => Windows.GetMenu<UI_WorkShop>() is not null);
        pilot.WaitSeconds(1f);
        foreach (WorkShopData recipe in recipes) MakeRecipe(pilot, recipe);
        return $"{recipes.Length} recipes";
    }

    static (eITEM_TYPE, int, int) ChooseItem(WorkShopConditionMaterialData material) =>
        (material.matType, 1, material.matType == eITEM_TYPE.GEAR ? DriverIdsByRank[material.matConditionValue] : FinestClothesId);

    static void MakeRecipe(GamePilot pilot, WorkShopData recipe)
    {
        string stateBefore = Possessions.Describe();
        ShedMenu.OnClickMakingItem(recipe);
        pilot.WaitSeconds(0.3f);
        foreach (UI_WorkShopMaterialItem slot in ShedMenu.m_MaterialPanel.Object.GetAllInChildren<UI_WorkShopMaterialItem>())
        {
            slot.OnClick();
            pilot.WaitSeconds(0.7f);
            Windows.GetPopup<UI_WorkShopConditionMaterialSelectPopop>()!.Object.GetAllInChildren<UIGoodsCard>()[0].OnClickCard();
            pilot.Step(2);
            pilot.TakePicture($"{recipe.id}-pick");
            pilot.Tap("OnClickOK");
            pilot.WaitSeconds(0.7f);
        }
        pilot.TakePicture($"{recipe.id}");
        pilot.Tap("OnClickMake");
        pilot.WaitUntil($"{recipe.id} is made", () => Possessions.Describe() != stateBefore && !ShedMenu.m_MaterialPanel.Object.Active);
        pilot.WaitSeconds(2.5f);
        if (recipe.resultType == eITEM_TYPE.SELECT_PACKAGE)
        {
            pilot.WaitSilently("there is a choice", static () => Windows.GetPopup<UIPopupSelectGearBox>() is not null
                || Windows.GetPopup<UIPopupSelectBox>() is not null);
            if (Windows.GetPopup<UIPopupSelectGearBox>() is { } gearChoice)
            {
                gearChoice.Object.GetAllInChildren<UIGoodsCard>()[0].OnClickCard();
                pilot.Step(2);
                gearChoice.OnClickReceive();
            }
            else
            {
                Windows.GetPopup<UIPopupSelectBox>()!.Object.GetAllInChildren<UI_PopupSelectBoxItem>()[0].OnClickReceive();
                pilot.WaitSeconds(0.7f);
                pilot.Tap("OnClickConfirm");
            }
            pilot.WaitSilently("the chosen item is shown", static () => Windows.MostSignificantPopup
                is UI_WorkShopResult or UI_PopupGoldenBirdieResult or UI_CostumeMakeResult);
            pilot.WaitSeconds(2.5f);
        }
        pilot.TakePicture($"{recipe.id}-made");
        for (int tapCount = 0; Windows.MostSignificantPopup is { } popup && tapCount < 20; tapCount++)
        {
            popup.OnClose();
            pilot.WaitSeconds(0.8f);
        }
        string stateAfter = Possessions.DescribeAfterNotices(pilot);
        Possessions.ReloadFromServer(pilot);
        Possessions.CheckUnchanged(stateAfter, $"{recipe.id}");
    }
}
