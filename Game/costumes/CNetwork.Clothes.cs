namespace Plumefrolic;

/// <content>Combining, upgrading and buying golfers' clothes, the costume book, and the costume slot machine.</content>
public sealed partial class CNetwork
{
    /// <summary>The used clothes of each request. Answers don't include them, but arrive in the same order.</summary>
    readonly Queue<List<COSTUME_SIMPLE_INFO>> pendingCombinations = [];

    public SentRequest GAME_REQ_COSTUME_COMBINE(List<COSTUME_SIMPLE_INFO> costumes, List<COSTUME_PIECE> pieces, eCOSTUME_COMBINE_TYPE type)
    {
        pendingCombinations.Enqueue(costumes);
        return Send(new sGAME_REQ_COSTUME_COMBINE { combineCostumeList = costumes, combineCostumePieceList = pieces, combineType = type });
    }

    public SentRequest GAME_REQ_COSTUME_LOCK(List<long> costumes) => Send(new sGAME_REQ_COSTUME_LOCK { costumeUniqueIdList = costumes });

    public SentRequest GAME_REQ_COSTUME_UPGRADE(long costume) => Send(new sGAME_REQ_COSTUME_UPGRADE { costumeUniqueId = costume });

    public SentRequest GAME_REQ_COSTUME_BOOK_COMPLETE(eCHAR_TYPE golfer, List<int> sets) =>
        Send(new sGAME_REQ_COSTUME_BOOK_COMPLETE { charType = golfer, costumeBookCompleteGroup = sets });

    public SentRequest GAME_REQ_COSTUME_BOOK_LEVELUP(eCHAR_TYPE golfer) => Send(new sGAME_REQ_COSTUME_BOOK_LEVELUP { charType = golfer });

    public SentRequest GAME_REQ_COSTUME_SLOT_MACHINE_SELECT(int machine) =>
        Send(new sGAME_REQ_COSTUME_SLOT_MACHINE_SELECT { slotMachineId = machine });

    public SentRequest GAME_REQ_COSTUME_SLOT_MACHINE_GACHA(int machine, int spinCount) =>
        Send(new sGAME_REQ_COSTUME_SLOT_MACHINE_GACHA { slotMachineId = machine, spinCount = spinCount });

    public SentRequest GAME_REQ_COSTUME_SLOT_MACHINE_REWARD(COSTUME_SLOT_MACHINE_INFO draw) =>
        Send(new sGAME_REQ_COSTUME_SLOT_MACHINE_REWARD
        {
            slotMachineId = draw.slotMachineId, spinCount = draw.spinCount, clothesCostumeId = draw.clothesCostumeID,
            hairCostumeId = draw.hairCostumeID, faceCostumeId = draw.faceCostumeId, bagCostumeId = draw.bagCostumeId,
        });

    public SentRequest GAME_REQ_SNS_REWARD() => Send(new sGAME_REQ_SNS_REWARD());

    /// <summary>Removes the used pieces before adding the result, because both may be of the same kind.</summary>
    void OnGameAnsCostumeCombine(sGAME_ANS_COSTUME_COMBINE msg)
    {
        if (!pendingCombinations.TryDequeue(out List<COSTUME_SIMPLE_INFO>? usedCostumes) || !Accept(msg)) return;
        foreach (COSTUME_SIMPLE_INFO usedCostume in usedCostumes)
            if (Inventory.GetCostumeFromServerInfoByUniqueId(usedCostume.itemUniqueId) is { } costume)
                Inventory.SetServerCostumeCount(usedCostume.itemUniqueId, costume.costumeCount - usedCostume.itemCount);
        Inventory.AddServerCostume(msg.combineResultCostume);
        Costumes.SetServerCostumePieceInfo(msg.remainPieceMaterials);
        if (Inventory.GetHaveItemTicket(msg.ticketItemUniqueId) is { } ticket) Inventory.SetCount(ticket.server_idx, msg.remainTicketCount);
        UIWindowManager.Instance?.ShowCostumeCombineResult(msg.combineResultCostume.costumeId, COSTUME_RESULT_POPUP_TYPE.COMBINE_RESULT);
        NotifyOffers(msg.combineResultCostume);
    }

    static void NotifyOffers(COSTUME costume) => Offers.CheckCondition(OPEN_CONDITION_CATEGORY.COSTUME_GET,
        new Metadata { { "Rank", (eITEM_RANK)costume.costumeRank } });

    void OnGameAnsCostumeLock(sGAME_ANS_COSTUME_LOCK msg)
    {
        if (!Accept(msg)) return;
        foreach (COSTUME_LOCK_STATUS status in msg.costumeLockStatusList)
        {
            if (Inventory.GetCostumeFromServerInfoByUniqueId(status.itemUniqueId) is not { } costume) continue;
            costume.isLock = status.isLock;
            Inventory.SetServerCostumeInfo(costume);
        }
    }

    void OnGameAnsCostumeUpgrade(sGAME_ANS_COSTUME_UPGRADE msg)
    {
        if (!Accept(msg)) return;
        Costumes.SetServerCostumeUpgrade(msg);
        if (msg.resultCostume.itemUniqueId < 1)
        {
            UIWindowManager.Instance?.ShowInstancePopup("COSTUME_UPGRADE_FAILED");
            return;
        }
        UIWindowManager.Instance?.ShowCostumeUpgradeResult(msg.resultCostume.costumeId, msg.resultCostume.itemUniqueId,
            COSTUME_RESULT_POPUP_TYPE.GRADE_UPGRADE_RESULT);
        NotifyOffers(msg.resultCostume);
    }

    void OnGameAnsCostumePieceInfo(sGAME_ANS_COSTUME_PIECE_INFO msg)
    {
        if (Accept(msg)) Costumes.SetServerCostumePieceInfo(msg.costumePieceInfo);
    }

    void OnGameAnsCostumeBookInfo(sGAME_ANS_COSTUME_BOOK_INFO msg)
    {
        if (Accept(msg)) Costumes.SetServerCostumeBookInfo(msg);
    }

    void OnGameAnsCostumeBookComplete(sGAME_ANS_COSTUME_BOOK_COMPLETE msg)
    {
        if (!Accept(msg)) return;
        Costumes.SetServerCostumeBookReward(msg);
        Items.setServerRewardInfo(msg.completeReward);
        UIWindowManager.Instance?.ShowGachaBoxResult(new BoxPrizes("box-clothes", msg.completeReward));
    }

    void OnGameAnsCostumeBookLevelup(sGAME_ANS_COSTUME_BOOK_LEVELUP msg)
    {
        if (Accept(msg)) Costumes.SetServerCostumeBookCharacterLevel(msg);
    }

    void OnGameNotCostumeBookUpdate(sGAME_NOT_COSTUME_BOOK_UPDATE msg) => Costumes.SetServerCostumeBookUpdate(msg);

    void OnGameAnsCostumeSlotMachineInfo(sGAME_ANS_COSTUME_SLOT_MACHINE_INFO msg)
    {
        if (!Accept(msg)) return;
        SlotMachine.COSTUME_SLOT_MACHINE_INFO = msg.costumeSlotMachineInfo;
        SlotMachine.m_bIsReceiveSnsReward = msg.IsSNSRewarded;
    }

    void OnGameAnsCostumeSlotMachineSelect(sGAME_ANS_COSTUME_SLOT_MACHINE_SELECT msg)
    {
        if (!Accept(msg)) return;
        Inventory.SetCount(InventoryManager.GetServerIndex(msg.ticketItemUniqueId, ITEM_TYPE.TICKET), msg.remainTicketCount);
        SlotMachine.COSTUME_SLOT_MACHINE_INFO =
            new COSTUME_SLOT_MACHINE_INFO { slotMachineId = msg.slotMachineId, spinCount = msg.spinCount };
    }

    void OnGameAnsCostumeSlotMachineGacha(sGAME_ANS_COSTUME_SLOT_MACHINE_GACHA msg)
    {
        if (!Accept(msg)) return;
        SlotMachine.COSTUME_SLOT_MACHINE_INFO = new COSTUME_SLOT_MACHINE_INFO
        {
            slotMachineId = SlotMachine.m_CostumeSlotMachineInfo.slotMachineId, spinCount = msg.spinCount,
            clothesCostumeID = msg.clothesCostumeId,
            hairCostumeID = msg.hairCostumeId, faceCostumeId = msg.faceCostumeId, bagCostumeId = msg.bagCostumeId,
        };
        UIWindowManager.Instance?.GetMenu<UI_CharacterCostumeShop>()?.m_CostumeSlotMachinePanel.Spin();
    }

    /// <summary>The outfit arrives by mail.</summary>
    void OnGameAnsCostumeSlotMachineReward(sGAME_ANS_COSTUME_SLOT_MACHINE_REWARD msg)
    {
        if (!Accept(msg)) return;
        SlotMachine.COSTUME_SLOT_MACHINE_INFO = msg.costumeSlotMachineInfo;
        networkInfoHelper.RequestInfos([eSERVER_GAME_REQ.GAME_REQ_OPEN_MAIL],
            static () => UIWindowManager.Instance?.ShowInstancePopup("COSTUME_SLOT_MACHINE_TEXT_3"));
    }

    void OnGameAnsSnsReward(sGAME_ANS_SNS_REWARD msg)
    {
        if (Accept(msg)) SlotMachine.m_bIsReceiveSnsReward = msg.IsSNSRewarded;
    }
}
