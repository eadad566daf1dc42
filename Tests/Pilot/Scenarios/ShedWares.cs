using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Makes all recipes of the Tinker Shed, with everything that they take. The server must have the same items after each.</summary>
sealed class ShedWares : Scenario
{
    const int FinestClothes = 510111;

    static readonly int[] DriverOfRank = [0, 410021, 410041, 410051, 410071, 410091];

    public override string Name => "wares";

    public override string Summary => "everything that the Tinker Shed makes is made once, and the server counts the same";

    static UIWindowManager Windows => UIWindowManager.Instance!;

    static WorkShopManager Workshop => WorkShopManager.Instance;

    static UI_WorkShop Shed => Windows.GetMenu<UI_WorkShop>()!;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        WorkShopData[] recipes = [.. Enumerable.Range(0, (int)eWORKSHOP_CATEGORY.MAX)
            .SelectMany(static shelf => Workshop.GetWorkShopMakingGroup((eWORKSHOP_CATEGORY)shelf)).SelectMany(static row => row)];
        (eITEM_TYPE, int, int)[] goods =
        [
            .. recipes.SelectMany(static recipe => Workshop.GetCommonMaterial(recipe.commonMatGroupId))
            .Select(static need => (need.matType, need.matCount, need.matId)),
            .. recipes.SelectMany(static recipe => Workshop.GetConditionMaterial(recipe.conditionMatGroupId))
            .Select(static slot => PieceFor(slot.First())),
        ];
        pilot.Give(goods);
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        MenuTour.PutGreetingsAway(pilot);
        Ledger.AskAnew(pilot);
        Windows.EnterMenu(eMENU_MODE.WORKSHOP);
        pilot.Until("the shed opens", static () => Windows.GetMenu<UI_WorkShop>() is not null);
        pilot.Seconds(1f);
        foreach (WorkShopData recipe in recipes) Make(pilot, recipe);
        return $"{recipes.Length} recipes";
    }

    static (eITEM_TYPE, int, int) PieceFor(WorkShopConditionMaterialData wanted) =>
        (wanted.matType, 1, wanted.matType == eITEM_TYPE.GEAR ? DriverOfRank[wanted.matConditionValue] : FinestClothes);

    static void Make(GamePilot pilot, WorkShopData recipe)
    {
        string before = Ledger.TellAll();
        Shed.OnClickMakingItem(recipe);
        pilot.Seconds(0.3f);
        foreach (UI_WorkShopMaterialItem slot in Shed.m_MaterialPanel.Object.GetAllInChildren<UI_WorkShopMaterialItem>())
        {
            slot.OnClick();
            pilot.Seconds(0.7f);
            Windows.GetPopup<UI_WorkShopConditionMaterialSelectPopop>()!.Object.GetAllInChildren<UIGoodsCard>()[0].OnClickCard();
            pilot.Step(2);
            pilot.Picture($"{recipe.id}-pick");
            pilot.Tap("OnClickOK");
            pilot.Seconds(0.7f);
        }
        pilot.Picture($"{recipe.id}");
        pilot.Tap("OnClickMake");
        pilot.Until($"{recipe.id} is made", () => Ledger.TellAll() != before && !Shed.m_MaterialPanel.Object.Active);
        pilot.Seconds(2.5f);
        if (recipe.resultType == eITEM_TYPE.SELECT_PACKAGE)
        {
            pilot.Wait("there is a choice", static () => Windows.GetPopup<UIPopupSelectGearBox>() is not null
                || Windows.GetPopup<UIPopupSelectBox>() is not null);
            if (Windows.GetPopup<UIPopupSelectGearBox>() is { } choice)
            {
                choice.Object.GetAllInChildren<UIGoodsCard>()[0].OnClickCard();
                pilot.Step(2);
                choice.OnClickReceive();
            }
            else
            {
                Windows.GetPopup<UIPopupSelectBox>()!.Object.GetAllInChildren<UI_PopupSelectBoxItem>()[0].OnClickReceive();
                pilot.Seconds(0.7f);
                pilot.Tap("OnClickConfirm");
            }
            pilot.Wait("the chosen item is shown", static () => Windows.MostSignificantPopup
                is UI_WorkShopResult or UI_PopupGoldenBirdieResult or UI_CostumeMakeResult);
            pilot.Seconds(2.5f);
        }
        pilot.Picture($"{recipe.id}-made");
        for (int touches = 0; Windows.MostSignificantPopup is { } popup && touches < 20; touches++)
        {
            popup.OnClose();
            pilot.Seconds(0.8f);
        }
        string made = Ledger.TellAllHeard(pilot);
        Ledger.AskAnew(pilot);
        Ledger.Compare(made, $"{recipe.id}");
    }
}
