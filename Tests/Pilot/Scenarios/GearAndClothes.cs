using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Puts on gear and clothes, locks some of them, and checks that everything is the same after the next login.</summary>
sealed class GearAndClothes : Scenario
{
    const int Iron = 410032, Jersey = 510011;

    public override string Name => "bag";

    public override string Summary => "gear and clothes are worn and locked, and found again at the next login";

    static InventoryManager Inventory => InventoryManager.Instance;

    public override string Run(GamePilot pilot)
    {
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.WaitSeconds(1f);
        pilot.GiveItems((eITEM_TYPE.GEAR, 1, Iron), (eITEM_TYPE.COSTUME, 1, Jersey));
        CommonSteps.ReturnToLobby(pilot);
        pilot.WaitSeconds(1f);
        pilot.TakePicture("lobby");

        OpenMenu(pilot, "OnClickGearManage", "UI_Gear");
        pilot.TakePicture("bag");
        PutOnGear(pilot, "WornWOOD");
        pilot.Tap("OnClickLock");
        pilot.WaitUntil("the wood is locked",
            static () => Inventory.GetHaveItem(Inventory.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD)).is_lock != 0);
        pilot.TakePicture("safe");
        PutOnGear(pilot, "WornIRON");
        pilot.TakePicture("worn");
        PutOnClothes(pilot);
        pilot.Tap("TabThings");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("piles");
        Inventory.AddMaterial(1, 5);
        pilot.Tap("OnClickAll");
        pilot.WaitSeconds(1f);
        pilot.Tap("AllClothes");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("everything");
        pilot.Tap("AllMaterials");
        pilot.WaitSeconds(0.3f);
        pilot.TakePicture("cloth");
        pilot.Press(Key.Back);
        pilot.WaitSeconds(0.5f);
        pilot.Press(Key.Back);
        pilot.WaitUntil("the lobby is back", static () => SceneObject.Find("UI_MainMenu") is not null);
        pilot.WaitSeconds(1.5f);
        pilot.TakePicture("dressed");
        int[] stats = CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01);

        pilot.Quit();
        CommonSteps.ReturnToLobby(pilot);
        if (Inventory.GetHaveItem(Inventory.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD)).is_lock == 0)
            throw new PilotException("The wood isn't locked.");
        if (Inventory.GetEquipItems(eCHAR_TYPE.D01).Count != 3) throw new PilotException("The golfer has lost something overnight.");
        if (!stats.SequenceEqual(CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01)))
            throw new PilotException("The golfer's stats have changed overnight.");
        return $"wears {Inventory.GetEquipItems(eCHAR_TYPE.D01).Count} things, "
            + $"{CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1)} gold left";
    }

    static void OpenMenu(GamePilot pilot, string button, string menu)
    {
        pilot.Tap(button);
        pilot.WaitUntil($"{menu} opens", () => SceneObject.Find(menu) is not null);
        pilot.WaitSeconds(1f);
    }

    static void PutOnClothes(GamePilot pilot)
    {
        ServerItemData clothes = Inventory.GetHaveItemDic().Values.First(static ownedItem => ownedItem.itemInfo.type == ITEM_TYPE.CLOTHES);
        CNetwork.Instance.GAME_REQ_COSTUME_EQUIP(eCHAR_TYPE.D01, [Inventory.GetServerUniqueId(clothes.server_idx), 0, 0, 0]);
        pilot.WaitUntil("the golfer is dressed", () => clothes.equip_char_slot == (byte)eCHAR_TYPE.D01);
    }

    static void PutOnGear(GamePilot pilot, string slotButton)
    {
        pilot.Tap(slotButton);
        pilot.WaitSeconds(0.3f);
        int wornCount = Inventory.GetEquipItems(eCHAR_TYPE.D01).Count;
        pilot.Tap("OnClickEquip");
        pilot.WaitUntil("the golfer wears it", () => Inventory.GetEquipItems(eCHAR_TYPE.D01).Count > wornCount);
        pilot.WaitSeconds(0.3f);
    }
}
