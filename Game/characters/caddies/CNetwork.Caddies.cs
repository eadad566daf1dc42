namespace Plumefrolic;

/// <content>The player's caddies, and what they wear.</content>
public sealed partial class CNetwork
{
    public SentRequest GAME_REQ_CADDIE_CREATE(eCADDIE_TYPE caddie, eITEM_TYPE money) =>
        Send(new sGAME_REQ_CADDIE_CREATE { slotIndex = (byte)caddie, moneyType = (byte)money });

    public SentRequest GAME_REQ_CADDIE_EQUIP(eCADDIE_TYPE caddie, eCHAR_TYPE golfer) =>
        Send(new sGAME_REQ_CADDIE_EQUIP { caddieSlot = (byte)caddie, equipCharSlot = (byte)golfer });

    public SentRequest GAME_REQ_CADDIE_RELEASE(eCADDIE_TYPE caddie) => Send(new sGAME_REQ_CADDIE_RELEASE
    {
        caddieSlot = (byte)caddie, equipCharSlot = Golfers.GetCaddieInfo(caddie)?.equipCharSlot ?? ServerItemData.NOBODY,
    });

    public SentRequest GAME_REQ_CADDIE_COSTUME_BUY(List<int> costumeIds) =>
        Send(new sGAME_REQ_CADDIE_COSTUME_BUY { caddieCostumeId = costumeIds });

    /// <param name="costumes">One for each part; 0 leaves a part as it is.</param>
    public SentRequest GAME_REQ_CADDIE_COSTUME_EQUIP(eCADDIE_TYPE caddie, long[] costumes) =>
        Send(new sGAME_REQ_CADDIE_COSTUME_EQUIP { caddieSlot = (byte)caddie, itemUniqueId = costumes });

    public SentRequest GAME_REQ_CADDIE_COSTUME_RELEASE(eCADDIE_TYPE caddie, long[] costumes) =>
        Send(new sGAME_REQ_CADDIE_COSTUME_RELEASE { caddieSlot = (byte)caddie, itemUniqueId = costumes });

    public SentRequest GAME_REQ_CADDIE_LEVEL_UP(eCADDIE_TYPE caddie, long foodUniqueId, int count) =>
        Send(new sGAME_REQ_CADDIE_LEVEL_UP { caddieSlot = (byte)caddie, itemUniqueId = foodUniqueId, itemCount = count });

    /// <param name="points">To add to each stat.</param>
    public SentRequest GAME_REQ_CADDIE_STAT_UP(eCADDIE_TYPE caddie, byte[] points) =>
        Send(new sGAME_REQ_CADDIE_STAT_UP { caddieSlot = (byte)caddie, addStatPoint = points });

    public SentRequest GAME_REQ_CADDIE_SKILL_ACTIVATE(eCADDIE_TYPE caddie, int slot) =>
        Send(new sGAME_REQ_CADDIE_SKILL_ACTIVATE { caddieSlot = (byte)caddie, skillSlot = (byte)slot });

    public SentRequest GAME_REQ_CADDIE_STAT_RESET(eCADDIE_TYPE caddie) =>
        Send(new sGAME_REQ_CADDIE_STAT_RESET { caddieSlot = (byte)caddie });

    public SentRequest GAME_REQ_CADDIE_SKILL_RESET(eCADDIE_TYPE caddie) =>
        Send(new sGAME_REQ_CADDIE_SKILL_RESET { caddieSlot = (byte)caddie });

    public SentRequest GAME_REQ_CADDIE_EVOLUTION(eCADDIE_TYPE caddie) => Send(new sGAME_REQ_CADDIE_EVOLUTION { caddieSlot = (byte)caddie });

    void OnGameAnsCaddieStatReset(sGAME_ANS_CADDIE_STAT_RESET msg)
    {
        if (!Accept(msg)) return;
        Account.SetMoney(msg.resetPaymentType, (uint)msg.remainResetPaymentCount);
        Change(msg.caddieSlot, caddie => (caddie.abt, caddie.statPoint) = (new byte[caddie.abt.Length], msg.resetCaddieStatPoint));
    }

    void OnGameAnsCaddieSkillReset(sGAME_ANS_CADDIE_SKILL_RESET msg)
    {
        if (!Accept(msg)) return;
        if (ItemManager.IsMoneyType(msg.resetPaymentType)) Account.SetMoney(msg.resetPaymentType, (uint)msg.remainResetPaymentCount);
        else if (Inventory.GetHaveItemTicket(msg.resetPaymentTypeID) is { } ticket)
            Inventory.SetCount(ticket.server_idx, msg.remainResetPaymentCount);
        Change(msg.caddieSlot, caddie => caddie.skill = msg.abilityIds);
        UIWindowManager.Instance?.ShowRewardCaddieSkillPopup((eCADDIE_TYPE)msg.caddieSlot, msg.abilityIds);
    }

    void OnGameAnsCaddieEvolution(sGAME_ANS_CADDIE_EVOLUTION msg)
    {
        if (!Accept(msg)) return;
        Change(msg.caddieSlot, caddie =>
        {
            caddie.rank = msg.caddieRank;
            caddie.skill = [.. caddie.skill.Select(skillId => CCaddieData.Instance.GetSkillAtRank(skillId, msg.caddieRank))];
            Array.Clear(caddie.evolutionMissionCount);
        });
        foreach (CADDIE_COSTUME costume in msg.caddieCostumeList) Inventory.SetServerCaddieCostumeInfo(costume, isNew: true);
        if (Golfers.GetCaddieInfo((eCADDIE_TYPE)msg.caddieSlot) is { } evolvedCaddie)
            UIWindowManager.Instance?.ShowCaddieEvolutionMessagePopup(evolvedCaddie,
                msg.caddieCostumeList.MaxBy(static costume => costume.costumeType == (byte)eCADDIE_COSTUME.BODY));
    }

    /// <summary>In online matches, the server counts the progress of the caddies' wishes.</summary>
    void OnGameNotCaddieMissionProgress(sGAME_NOT_CADDIE_MISSION_PROGRESS msg) =>
        CaddieMissionManager.Instance.SetCaddieMissionCount(msg.caddieMissionProgress);

    /// <summary>Without a number, it is the first mission.</summary>
    void OnGameNotCaddieEvolutionMissionProgress(sGAME_NOT_CADDIE_EVOLUTION_MISSION_PROGRESS msg) => Change(msg.caddieSlot, caddie =>
    {
        int missionIndex = Math.Max((int)msg.caddieMissionId, 1) - 1;
        if (missionIndex < caddie.evolutionMissionCount.Length) caddie.evolutionMissionCount[missionIndex] = msg.caddieMissionProgress;
    });

    void OnGameAnsCaddieLevelUp(sGAME_ANS_CADDIE_LEVEL_UP msg)
    {
        if (!Accept(msg)) return;
        Change(msg.caddieSlot,
            caddie => (caddie.level, caddie.exp, caddie.statPoint) = (msg.caddieLevel, msg.caddieExp, msg.caddieStatPoint));
        Inventory.SetCount(InventoryManager.GetServerIndex(msg.itemUniqueId, ITEM_TYPE.CADDIE_FOOD), msg.remainItemCount);
    }

    void OnGameAnsCaddieStatUp(sGAME_ANS_CADDIE_STAT_UP msg)
    {
        if (!Accept(msg)) return;
        Change(msg.caddieSlot, caddie => (caddie.abt, caddie.statPoint) = (msg.abt, msg.remainCaddieStatPoint));
    }

    void OnGameAnsCaddieSkillActivate(sGAME_ANS_CADDIE_SKILL_ACTIVATE msg)
    {
        if (!Accept(msg)) return;
        Change(msg.caddieSlot, caddie => caddie.skill[msg.skillSlot] = msg.abilityId);
        UIWindowManager.Instance?.ShowRewardCaddieSkillPopup((eCADDIE_TYPE)msg.caddieSlot, [msg.abilityId]);
    }

    static void Change(byte caddie, Action<CADDIE_INFO> change) => Golfers.Change((eCADDIE_TYPE)caddie, change);

    void OnGameAnsCaddieInfo(sGAME_ANS_CADDIE_INFO msg)
    {
        if (!Accept(msg)) return;
        Golfers.SetCaddieInfos(msg.caddieInfo);
        foreach (CADDIE_FOOD food in msg.caddieFoodInfo) Inventory.SetServerCaddieFood(food, isNew: false, isAdd: false);
        foreach (CADDIE_COSTUME costume in msg.caddieCostumeInfo) Inventory.SetServerCaddieCostumeInfo(costume, isNew: false);
    }

    void OnGameAnsCaddieCreate(sGAME_ANS_CADDIE_CREATE msg)
    {
        if (!Accept(msg)) return;
        Account.SetMoney((eITEM_TYPE)msg.moneyType, (uint)msg.remainMoney);
        Account.AddMoney(eITEM_TYPE.MILEAGE, (uint)msg.gainMileage);
        Golfers.SetCaddieInfo(msg.caddieInfo);
        var caddie = (eCADDIE_TYPE)msg.caddieInfo.slotIndex;
        if (UIWindowManager.Instance?.ShowGetCaddieResult(caddie) is { } popup)
            // the speech bubble would be hidden below the window
            popup.CloseCallback += () => UICharacterCaddie.Instance?.m_Talk.Say(caddie, "JOIN");
        Offers.CheckCondition(OPEN_CONDITION_CATEGORY.CADDIE_GET, new Metadata { { "CaddieType", caddie } });
    }

    void OnGameAnsCaddieEquip(sGAME_ANS_CADDIE_EQUIP msg)
    {
        if (!Accept(msg)) return;
        Golfers.MatchCaddie((eCADDIE_TYPE)msg.releaseCaddieSlot, eCHAR_TYPE.NONE);
        Golfers.MatchCaddie((eCADDIE_TYPE)msg.caddieSlot, (eCHAR_TYPE)msg.equipCharSlot);
    }

    void OnGameAnsCaddieRelease(sGAME_ANS_CADDIE_RELEASE msg)
    {
        if (!Accept(msg)) return;
        Golfers.MatchCaddie((eCADDIE_TYPE)msg.caddieSlot, eCHAR_TYPE.NONE);
    }

    void OnGameAnsCaddieCostumeBuy(sGAME_ANS_CADDIE_COSTUME_BUY msg)
    {
        if (!Accept(msg)) return;
        Account.SetMoney(ClothesCurrency.Kind, (uint)msg.remainCp);
        foreach (CADDIE_COSTUME costume in msg.caddieCostume) Inventory.SetServerCaddieCostumeInfo(costume, isNew: true);
    }

    void OnGameAnsCaddieCostumeEquip(sGAME_ANS_CADDIE_COSTUME_EQUIP msg)
    {
        if (Accept(msg)) EquipCaddieCostumes((eCADDIE_TYPE)msg.caddieSlot, msg.itemUniqueId);
    }

    void OnGameAnsCaddieCostumeRelease(sGAME_ANS_CADDIE_COSTUME_RELEASE msg)
    {
        if (Accept(msg)) EquipCaddieCostumes(eCADDIE_TYPE.NONE, msg.itemUniqueId);
    }

    static void EquipCaddieCostumes(eCADDIE_TYPE caddie, long[] costumes)
    {
        for (int part = 0; part < costumes.Length; part++) Inventory.EquipCaddieCostume(costumes[part], caddie, (eCADDIE_COSTUME)part);
    }
}
