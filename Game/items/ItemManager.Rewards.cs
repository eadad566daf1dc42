/*
 * Applies what the server reports about gains and payments to the player's account, inventory and
 * other stores. setServerRewardInfo picks the store by the kind of a reward and converts the
 * general ITEM_INFO to the structure that the store takes. SetServerPaymentInfo does the same for
 * payments, but its counts are what remains, so it sets values instead of adding them. Both end in
 * SetPile for items that are counted in piles, where isReward tells the two directions apart.
 */
namespace Q4;

/// <content>Adds all rewards to the player's purse and bag, and deducts all payments.</content>
public sealed partial class ItemManager
{
    /// <summary>Costumes that the player already had. They are exchanged for gold once a window has shown it.</summary>
    public List<RefundCostume> RefundCostumes { get; } = [];

    /// <summary>
    /// Applies the rewards in their given order, with the same two flags for each.
    /// </summary>
    public void setServerRewardInfo(IEnumerable<ITEM_INFO> rewards, bool addmoneyreward = true, bool isMoneyEffect = false)
    {
        foreach (ITEM_INFO reward in rewards) setServerRewardInfo(reward, addmoneyreward, isMoneyEffect);
    }

    /// <param name="addmoneyreward">Whether an amount of money is the gain rather than the new balance.</param>
    /// <param name="isMoneyEffect">Whether gold and cash are added later, when a screen shows them.</param>
    public void setServerRewardInfo(ITEM_INFO reward, bool addmoneyreward = true, bool isMoneyEffect = false)
    {
        // The server sends the kind as a plain number; a value that no case knows ends in the
        // default branch.
        var kind = (eITEM_TYPE)reward.itemType;
        // The order of the cases matters: those with a condition pick out special gold, cash and
        // paid cash before the default branch would change the balance.
        switch (kind)
        {
            // The condition covers both gold and cash. Nothing is stored here, so the screen that
            // shows the effect has to add the amount.
            case eITEM_TYPE.GOLD or eITEM_TYPE.CASH when isMoneyEffect:
                break;
            // Only AddPayCash is called here; the call that ChangeMoney would also make for the
            // balance is left out.
            case eITEM_TYPE.PAY_CASH when isMoneyEffect:
                Account.AddPayCash((uint)reward.itemCount);
                break;
            // The subtype marks this gold as the price of a costume that the player already had.
            // It is only noted with its item and amount, and the balance stays as it is.
            case eITEM_TYPE.GOLD when reward.subType == (byte)eITEM_TYPE.COSTUME:
                RefundCostumes.Add(new RefundCostume(reward.itemId, reward.itemCount));
                break;
            case eITEM_TYPE.GEAR:
                Inventory.SetServerGearItem(CreateGear(reward), isNew: true);
                // Offers are checked after the piece is in the inventory, and the rank from the
                // server is passed as the value to compare.
                CheckOffers(OPEN_CONDITION_CATEGORY.GEAR_GET, "Rank", (eITEM_RANK)reward.itemRank);
                break;
            case eITEM_TYPE.COSTUME:
                Inventory.SetServerCostumeInfo(CreateCostume(reward), isNew: true, isAdd: true);
                CheckOffers(OPEN_CONDITION_CATEGORY.COSTUME_GET, "Rank", (eITEM_RANK)reward.itemRank);
                break;
            case eITEM_TYPE.CADDIE:
                Golfers.SetCaddieInfo(CreateCaddie(reward));
                // For a caddie the item id is itself the caddie's type, so it is cast directly.
                CheckOffers(OPEN_CONDITION_CATEGORY.CADDIE_GET, "CaddieType", (eCADDIE_TYPE)reward.itemId);
                break;
            case eITEM_TYPE.BIRDIE_PASS:
                // A pass carries its number in enchantCount, a field that means the level for
                // gear.
                Pass.UnlockPass((int)reward.enchantCount);
                break;
            case eITEM_TYPE.BUFF:
                PCIBuffManager.Instance.AddServerBuffData(reward);
                break;
            case eITEM_TYPE.CADDIE_COSTUME:
                Inventory.SetServerCaddieCostumeInfo(CreateCaddieCostume(reward), isNew: true);
                break;
            case eITEM_TYPE.SKILL_CARD:
                Inventory.SetServerSkillCard(CreateSkillCard(reward), isNew: true);
                break;
            case eITEM_TYPE.COUPON:
                // Coupons are added directly to the account's list. Each reward makes a new entry,
                // even if the same couponId is already there.
                Account.MyCouponList.Add(new COUPON_INFO
                {
                    couponUniqueId = reward.itemUniqueId, couponId = reward.itemId, couponCount = reward.itemCount,
                    endDate = reward.expirationTime,
                });
                break;
            case eITEM_TYPE.EVENT_TICKET:
                EventModeTicketMgr.Instance.AddTicketCount(reward.itemId, reward.itemCount);
                break;
            case eITEM_TYPE.EMOTICON:
                Emoticons.AddPlayerEmoticon(reward.itemId);
                break;
            case eITEM_TYPE.COSTUME_PIECE:
                // Pieces of costumes are kept in two places, in Costumes and in the inventory, so
                // both must be told. Payments do the same.
                Costumes.AddServerCostumePieceItemList(reward);
                SetPile(kind, reward.itemUniqueId, reward.itemId, reward.itemCount, isReward: true);
                break;
            default:
                // Money goes to the account and everything else to a pile. A kind that SetPile
                // doesn't know either is passed over without a message.
                if (IsMoneyType(kind)) ChangeMoney(kind, (uint)reward.itemCount, addmoneyreward);
                else SetPile(kind, reward.itemUniqueId, reward.itemId, reward.itemCount, isReward: true);
                break;
        }
    }

    /// <summary>
    /// Reports one named value to the offers, which may open on such an event.
    /// </summary>
    static void CheckOffers(OPEN_CONDITION_CATEGORY category, string parameterName, object value) =>
        Offers.CheckCondition(category, new Metadata { { parameterName, value } });

    /// <summary>
    /// With a balance of 100, an amount of 30 gives 130 as a gain; otherwise 30 becomes the new
    /// balance.
    /// </summary>
    static void ChangeMoney(eITEM_TYPE kind, uint amount, bool isGain)
    {
        if (kind == eITEM_TYPE.PAY_CASH) Account.AddPayCash(amount);
        if (isGain) Account.AddMoney(kind, amount);
        else Account.SetMoney(kind, amount);
    }

    /// <summary>
    /// Applies each payment in turn; as each contains a remaining count, the last one for the same
    /// item decides.
    /// </summary>
    public void SetServerPaymentInfo(IEnumerable<ITEM_SIMPLE_INFO> payments)
    {
        foreach (ITEM_SIMPLE_INFO payment in payments) SetServerPaymentInfo(payment);
    }

    /// <summary>A payment contains what is left.</summary>
    public void SetServerPaymentInfo(ITEM_SIMPLE_INFO payment)
    {
        // If the player had 10 and paid 3, the payment holds 7, and 7 is stored. Subtracting it
        // would be wrong.
        switch (payment.itemType)
        {
            case eITEM_TYPE.EVENT_TICKET:
                EventModeTicketMgr.Instance.SetTicketCount(payment.itemId, payment.itemCount);
                break;
            // Catches all kinds of money at once. Event tickets also count as money in
            // IsMoneyType, so their own case must stand before this one.
            case var money when IsMoneyType(money):
                Account.SetMoney(money, (uint)payment.itemCount);
                break;
            case eITEM_TYPE.GEAR:
                // A piece of gear has no count, so paying with it removes it. Its index is made
                // from the unique id and the kind of gear, which is first converted to the
                // client's kind.
                Inventory.RemoveItem(InventoryManager.GetServerIndex(payment.itemUniqueId, GetClientGearType(payment.gearType)));
                break;
            case eITEM_TYPE.COSTUME:
                Inventory.SetServerCostumeCount(payment.itemUniqueId, payment.itemCount);
                break;
            case eITEM_TYPE.COSTUME_PIECE:
                // The rank is taken from the item's table row, and the rest is copied from the
                // payment, to build the ITEM_INFO that Costumes takes.
                Costumes.SetServerCostumePieceItemList(new ITEM_INFO
                {
                    itemType = (byte)payment.itemType, itemUniqueId = payment.itemUniqueId, itemId = payment.itemId,
                    itemCount = payment.itemCount, itemRank = (byte)GetItem(payment.itemId).rank,
                });
                SetPile(payment.itemType, payment.itemUniqueId, payment.itemId, payment.itemCount, isReward: false);
                break;
            default:
                SetPile(payment.itemType, payment.itemUniqueId, payment.itemId, payment.itemCount, isReward: false);
                break;
        }
    }

    /// <summary>
    /// Wraps id and count in the structure that each kind needs. For a reward both final flags are
    /// true, for a payment both are false. Kinds without a case are ignored.
    /// </summary>
    static void SetPile(eITEM_TYPE kind, long uniqueId, int itemId, int count, bool isReward)
    {
        switch (kind)
        {
            case eITEM_TYPE.SPEND:
                Inventory.SetServerSpendItemInfo(new SPEND_ITEM { itemUniqueId = uniqueId, spendId = itemId, spendCnt = count }, isReward,
                    isReward);
                break;
            case eITEM_TYPE.GEAR_SCROLL:
                Inventory.SetServerGearScroll(new GEAR_SCROLL_INFO { scrollUniqueID = uniqueId, scrollID = itemId, scrollCount = count },
                    isReward, isReward);
                break;
            case eITEM_TYPE.TICKET:
                Inventory.SetServerTicket(new TICKET_INFO { itemUniqueId = uniqueId, itemId = itemId, itemCount = count }, isReward,
                    isReward);
                break;
            case eITEM_TYPE.GEAR_PIECE:
                Inventory.SetServerGearPiece(new GEAR_PIECE { itemUniqueId = uniqueId, itemId = itemId, itemCnt = count }, isReward,
                    isReward);
                break;
            case eITEM_TYPE.CADDIE_FOOD:
                Inventory.SetServerCaddieFood(new CADDIE_FOOD { itemUniqueId = uniqueId, itemId = itemId, itemCnt = count }, isReward,
                    isReward);
                break;
            case eITEM_TYPE.COSTUME_PIECE:
                Inventory.SetServerCostumePieceInfo(new COSTUME_PIECE { itemUniqueId = uniqueId, itemId = itemId, itemCnt = count },
                    isReward,
                    isReward);
                break;
        }
    }

    /// <summary>
    /// Copies the piece from the reward, including where it is equipped. No golfer has it in
    /// fitting yet, so fittingCharSlot starts as NOT_EQUIP.
    /// </summary>
    public static GEARITEM CreateGear(ITEM_INFO reward) => new()
    {
        itemUniqueId = reward.itemUniqueId, itemId = reward.itemId, itemRank = reward.itemRank, enchantCount = reward.enchantCount,
        totalAbt = reward.totalAbt, abtBonus = reward.abtBonus, equipCharSlot = reward.equipCharSlot,
        fittingCharSlot = SIZE_DEFINE.NOT_EQUIP,
    };

    /// <summary>
    /// The subtype of the reward holds the type of costume here, while for gold it marks a refund.
    /// </summary>
    static COSTUME CreateCostume(ITEM_INFO reward) => new()
    {
        itemUniqueId = reward.itemUniqueId, costumeId = reward.itemId, costumeType = reward.subType, costumeRank = reward.itemRank,
        costumeCount = reward.itemCount, costumeEquipCharSlot = reward.equipCharSlot,
    };

    /// <summary>
    /// The reward has only one field for the place where a thing is worn, so for caddie clothes
    /// equipCharSlot is read as the caddie's slot.
    /// </summary>
    static CADDIE_COSTUME CreateCaddieCostume(ITEM_INFO reward) => new()
    {
        itemUniqueId = reward.itemUniqueId, costumeId = reward.itemId, costumeType = reward.subType, costumeRank = reward.itemRank,
        costumeEquipCaddieSlot = reward.equipCharSlot,
    };

    /// <summary>
    /// A new caddie begins at rank 1 and level 1 with one stat point, whatever rank the reward
    /// holds. The item id becomes the slot and must fit in a byte, that is, be at most 255.
    /// </summary>
    static CADDIE_INFO CreateCaddie(ITEM_INFO reward) => new()
    {
        slotIndex = (byte)reward.itemId, rank = 1, level = 1, statPoint = 1, equipCharSlot = reward.equipCharSlot,
    };

    /// <summary>
    /// A skill card's level arrives in enchantCount and is narrowed to a byte.
    /// </summary>
    static SKILL_CARD CreateSkillCard(ITEM_INFO reward) => new()
    {
        itemUniqueId = reward.itemUniqueId, itemId = reward.itemId, itemRank = reward.itemRank, itemLevel = (byte)reward.enchantCount,
    };
}
