/*
 * Sends requests to put on, take off, lock or buy gear and costumes, and applies the answers to
 * the player's data. Handlers for gear build the inventory key with GetGearKey, while the costume
 * handlers hand the whole answer to Inventory. Locks work differently: the request stores key and
 * new state in pendingLocks, and the answer takes the oldest entry. That only works while each
 * lock request gets one answer, in order.
 */
namespace Plumefrolic;

/// <content>Gear and clothes that golfers put on or take off, and the buying of clothes.</content>
public sealed partial class CNetwork
{
    /// <param name="specialGearGroupId">The set that special gear counts for.</param>
    public SentRequest GAME_REQ_EQUIP_GEAR(eCHAR_TYPE golfer, eGEAR_TYPE gearType, long itemUniqueId, int specialGearGroupId = 0) =>
        Send(new sGAME_REQ_EQUIP_GEAR
        {
            charSlot = (byte)golfer, gearType = (byte)gearType, itemUniqueId = itemUniqueId, specialGearGroupId = specialGearGroupId,
        });

    public SentRequest GAME_REQ_RELEASE_GEAR(eCHAR_TYPE golfer, eGEAR_TYPE gearType, long itemUniqueId) =>
        Send(new sGAME_REQ_RELEASE_GEAR { charSlot = (byte)golfer, gearType = (byte)gearType, itemUniqueId = itemUniqueId });

    /// <summary>The answers don't name the item, but they arrive in the order of the requests.</summary>
    readonly Queue<(ulong ServerIndex, byte IsLock)> pendingLocks = [];

    /// <summary>What is locked can't be taken apart.</summary>
    public SentRequest GAME_REQ_ITEM_LOCK(eGEAR_TYPE gearType, long itemUniqueId, bool isLock)
    {
        byte newLockState = isLock ? (byte)1 : (byte)0;
        // The key and state are kept because the answer can't supply them. The entry goes in
        // before sending, so it is there when the answer is handled.
        pendingLocks.Enqueue((GetGearKey((byte)gearType, itemUniqueId), newLockState));
        return Send(
            new sGAME_REQ_ITEM_LOCK
            {
                itemType = (byte)eITEM_TYPE.GEAR, type = gearType, itemUniqueID = itemUniqueId, isLock = newLockState
            });
    }

    public SentRequest GAME_REQ_COSTUME_BUY(List<int> costumeIds) => Send(new sGAME_REQ_COSTUME_BUY { costumeId = costumeIds });

    /// <param name="costumes">One for each part; 0 leaves a part as it is.</param>
    public SentRequest GAME_REQ_COSTUME_EQUIP(eCHAR_TYPE golfer, long[] costumes) =>
        Send(new sGAME_REQ_COSTUME_EQUIP { equipCharSlot = (byte)golfer, equipCostumeUniqueId = costumes });

    public SentRequest GAME_REQ_COSTUME_RELEASE(eCHAR_TYPE golfer, long[] costumes) =>
        Send(new sGAME_REQ_COSTUME_RELEASE { equipCharSlot = (byte)golfer, releaseCostumeUniqueId = costumes });

    /// <summary>
    /// Inventory keys are made from the id and the client's item type, so the server's gear type is
    /// converted first.
    /// </summary>
    static ulong GetGearKey(byte gearType, long itemUniqueId) =>
        InventoryManager.GetServerIndex(itemUniqueId, ItemManager.GetClientGearType((eGEAR_TYPE)gearType));

    void OnGameAnsEquipGear(sGAME_ANS_EQUIP_GEAR msg)
    {
        if (!Accept(msg)) return;
        var golfer = (eCHAR_TYPE)msg.charSlot;
        ulong key = GetGearKey(msg.gearType, msg.itemUniqueId);
        Inventory.EquipItem(key, golfer);
        // The set choice is stored only if the player has a slot for this golfer; otherwise it is
        // skipped.
        if (Golfers.GetHaveCharacterSlot(golfer) is { } slot) slot.specialGearGroupId = msg.specialGearGroupId;
        CPlayerManager.RefreshGear(golfer);
        GearMenu?.CompleteEquip(key);
        // Putting on a piece can complete a set. The check needs the rank of the stored item, so
        // it is left out when the key finds nothing.
        if (Inventory.GetHaveItem(key) is var gear && gear != ServerItemData.NULL) CheckSetOffer((eITEM_RANK)gear.rank, key);
    }

    void OnGameAnsReleaseGear(sGAME_ANS_RELEASE_GEAR msg)
    {
        if (!Accept(msg)) return;
        Inventory.ReleaseItem(GetGearKey(msg.gearType, msg.itemUniqueId));
        GearMenu?.CompleteRelease();
    }

    void OnGameAnsItemLock(sGAME_ANS_ITEM_LOCK msg)
    {
        // The entry is taken out before Accept is asked, because a refused answer must use up its
        // entry too. If locking A is refused and locking B succeeds, an entry left over for A
        // would make B's answer lock A.
        if (!pendingLocks.TryDequeue(out (ulong ServerIndex, byte IsLock) request) || !Accept(msg)) return;
        Inventory.SetLock(request.ServerIndex, request.IsLock);
    }

    void OnGameAnsCostumeBuy(sGAME_ANS_COSTUME_BUY msg)
    {
        if (!Accept(msg)) return;
        // The answer lists the amounts paid, not the new balances, so each is subtracted from the
        // current one: 500 with a payment of 120 becomes 380.
        foreach (ITEM_INFO payment in msg.payment)
            Account.SetMoney((eITEM_TYPE)payment.itemType,
                Account.GetMoneyByType((eITEM_TYPE)payment.itemType, -1) - (uint)payment.itemCount);
        foreach (COSTUME costume in msg.costume)
        {
            Inventory.AddServerCostume(costume);
            NotifyOffers(costume);
        }
        // Only the gain is sent, so it is added to the balance instead of replacing it.
        Account.AddMoney(eITEM_TYPE.MILEAGE, (uint)msg.gainMileage);
    }

    void OnGameAnsCostumeEquip(sGAME_ANS_COSTUME_EQUIP msg)
    {
        if (!Accept(msg)) return;
        Inventory.SetServerEquipCostume(msg);
    }

    void OnGameAnsCostumeRelease(sGAME_ANS_COSTUME_RELEASE msg)
    {
        if (!Accept(msg)) return;
        Inventory.SetServerReleaseCostume(msg);
    }
}
