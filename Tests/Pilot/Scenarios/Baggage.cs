using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>Puts on gear and clothes, locks some of them, and checks that everything is the same after the next login.</summary>
sealed class Baggage : Scenario
{
    const int Iron = 410032, Jersey = 510011;

    public override string Name => "bag";

    public override string Summary => "gear and clothes are worn and locked, and found again at the next login";

    static InventoryManager Bag => InventoryManager.Instance;

    public override string Fly(GamePilot pilot)
    {
        pilot.StartServer();
        Newcomer.EnterLobby(pilot, eCHAR_TYPE.D01, "Larks");
        pilot.Seconds(1f);
        pilot.Give((eITEM_TYPE.GEAR, 1, Iron), (eITEM_TYPE.COSTUME, 1, Jersey));
        Newcomer.ReturnToLobby(pilot);
        pilot.Seconds(1f);
        pilot.Picture("lobby");

        Open(pilot, "OnClickGearManage", "UI_Gear");
        pilot.Picture("bag");
        PutOn(pilot, "WornWOOD");
        pilot.Tap("OnClickLock");
        pilot.Until("the wood is locked", static () => Bag.GetHaveItem(Bag.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD)).is_lock != 0);
        pilot.Picture("safe");
        PutOn(pilot, "WornIRON");
        pilot.Picture("worn");
        Dress(pilot);
        pilot.Tap("TabThings");
        pilot.Seconds(0.3f);
        pilot.Picture("piles");
        Bag.AddMaterial(1, 5);
        pilot.Tap("OnClickAll");
        pilot.Seconds(1f);
        pilot.Tap("AllClothes");
        pilot.Seconds(0.3f);
        pilot.Picture("everything");
        pilot.Tap("AllMaterials");
        pilot.Seconds(0.3f);
        pilot.Picture("cloth");
        pilot.Press(Key.Back);
        pilot.Seconds(0.5f);
        pilot.Press(Key.Back);
        pilot.Until("the lobby is back", static () => SceneObject.Find("UI_MainMenu") is not null);
        pilot.Seconds(1.5f);
        pilot.Picture("dressed");
        int[] stats = CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01);

        pilot.Quit();
        Newcomer.ReturnToLobby(pilot);
        if (Bag.GetHaveItem(Bag.GetEquipServerIdx(eCHAR_TYPE.D01, ITEM_TYPE.WOOD)).is_lock == 0)
            throw new PilotFault("The wood isn't locked.");
        if (Bag.GetEquipItems(eCHAR_TYPE.D01).Count != 3) throw new PilotFault("The golfer has lost something overnight.");
        if (!stats.SequenceEqual(CharacterSlotManager.Instance.GetCharacterStat(eCHAR_TYPE.D01)))
            throw new PilotFault("The golfer's stats have changed overnight.");
        return $"wears {Bag.GetEquipItems(eCHAR_TYPE.D01).Count} things, "
            + $"{CAccountLevelData.Instance.AccountInfo.GetMoneyByType(eITEM_TYPE.GOLD, -1)} gold left";
    }

    static void Open(GamePilot pilot, string button, string menu)
    {
        pilot.Tap(button);
        pilot.Until($"{menu} opens", () => SceneObject.Find(menu) is not null);
        pilot.Seconds(1f);
    }

    static void Dress(GamePilot pilot)
    {
        ServerItemData clothes = Bag.GetHaveItemDic().Values.First(static owned => owned.itemInfo.type == ITEM_TYPE.CLOTHES);
        CNetwork.Instance.GAME_REQ_COSTUME_EQUIP(eCHAR_TYPE.D01, [Bag.GetServerUniqueId(clothes.server_idx), 0, 0, 0]);
        pilot.Until("the golfer is dressed", () => clothes.equip_char_slot == (byte)eCHAR_TYPE.D01);
    }

    static void PutOn(GamePilot pilot, string kind)
    {
        pilot.Tap(kind);
        pilot.Seconds(0.3f);
        int worn = Bag.GetEquipItems(eCHAR_TYPE.D01).Count;
        pilot.Tap("OnClickEquip");
        pilot.Until("the golfer wears it", () => Bag.GetEquipItems(eCHAR_TYPE.D01).Count > worn);
        pilot.Seconds(0.3f);
    }
}
