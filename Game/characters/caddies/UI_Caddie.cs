namespace Plumefrolic;

/// <summary>All caddies of the Plumes: who they are, whom they walk with and what they wear.</summary>
public sealed class UI_Caddie : UIMenuBase
{
    public UIRect m_List;
    public Q4Text m_Name;
    public Q4Text m_Description;
    public Q4Text m_GoodAt;
    public UIRect m_Costumes;
    public UI_CaddieGrowth m_Growth;
    public Q4Button m_Walk;
    public Q4Text m_WalkText;
    public Q4Button mBuyButton;
    public Q4Text mBuyPrice1;

    LobbyStage stage;
    eCHAR_TYPE golfer;
    eCADDIE_TYPE shown;

    static CharacterSlotManager Golfers => CharacterSlotManager.Instance;

    static InventoryManager Bag => InventoryManager.Instance;

    /// <param name="metadata">Tells by "charType" for which golfer the player wants a caddie.</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        golfer = metadata.Get("charType", Golfers.m_leaderCharacter);
        stage = LobbyStage.Open(golfer, besideCard: true);
        eCADDIE_TYPE match = Golfers.GetCaddieMatch(golfer);
        shown = match < eCADDIE_TYPE.MAX ? match : eCADDIE_TYPE.P01;
        Refresh();
    }

    void Choose(eCADDIE_TYPE caddie)
    {
        shown = caddie;
        SoundManager.Instance?.PlayGameSE("SE_UI_character", 1f);
        Refresh();
    }

    public void Refresh()
    {
        List<CCaddie> caddies = [.. CCaddieData.Instance.GetCaddieDic().Values.Where(caddie => caddie.active)];
        List<UI_CaddieSlot> slots = UIUtil.ResizeChildren<UI_CaddieSlot>(m_List, caddies.Count);
        for (int i = 0; i < caddies.Count; i++) slots[i].Show(caddies[i], caddies[i].type == shown, Choose);
        if (CCaddieData.Instance.GetCaddie(shown) is not { } caddie) return;
        stage.ShowCaddie(shown);
        m_Name.TextKey = caddie.name;
        m_Description.TextKey = caddie.desc;
        m_GoodAt.TextKey = caddie.simpleDesc;
        ShowButtons(caddie, Golfers.GetCaddieInfo(shown));
        ShowCostumes();
    }

    void ShowButtons(CCaddie caddie, CADDIE_INFO? owned)
    {
        CharacterSlotData? friend = owned is null ? null : Golfers.GetSlotInfo((eCHAR_TYPE)owned.equipCharSlot);
        m_Growth.Show(caddie, owned);
        mBuyButton.Object.Active = owned is null;
        mBuyPrice1.text = CTextData.GetTextFormat("CADDIE_INVITE", caddie.priceCash);
        m_Walk.Object.Active = owned is not null;
        m_WalkText.text = friend?.mCharType == golfer ? CTextData.GetText("CADDIE_REST")
            : CTextData.GetTextFormat("CADDIE_WALK", CTextData.GetText(Golfers.GetSlotInfo(golfer)?.name ?? ""));
    }

    void ShowCostumes()
    {
        List<CCaddieCostume> costumes = [.. CCaddieData.Instance.GetCostumesOf(shown)];
        List<UI_CaddieCostumeSlot> slots = UIUtil.ResizeChildren<UI_CaddieCostumeSlot>(m_Costumes, costumes.Count);
        bool isHere = Golfers.GetCaddieInfo(shown) is not null;
        for (int i = 0; i < costumes.Count; i++) slots[i].Show(costumes[i], isHere, PickCostume);
    }

    /// <summary>Buys it, puts it on or takes it off, whichever comes next.</summary>
    void PickCostume(CCaddieCostume costume)
    {
        if (Bag.GetHaveItemToScriptIdx(costume.idx) is not [var owned, ..])
        {
            string question = CTextData.GetTextFormat("CADDIE_COSTUME_ASK", CTextData.GetText(costume.nameidx),
                CUtil.GetMoneyCommaString(costume.buyCostumeCost));
            UIWindowManager.Instance?.ShowMessagePopupWithClose(question, CTextData.GetText("CADDIE_COSTUME_BUY"),
                () => CNetwork.Instance.GAME_REQ_CADDIE_COSTUME_BUY([costume.idx]));
            return;
        }
        var costumes = new long[(int)eCADDIE_COSTUME.MAX];
        costumes[(int)costume.costumetype] = Bag.GetServerUniqueId(owned.server_idx);
        if (Bag.GetCaddieCostumeFromServerData(shown, costume.costumetype) == owned.server_idx)
            CNetwork.Instance.GAME_REQ_CADDIE_COSTUME_RELEASE(shown, costumes);
        else
            CNetwork.Instance.GAME_REQ_CADDIE_COSTUME_EQUIP(shown, costumes);
    }

    public void OnClickWalk()
    {
        if (Golfers.GetCaddieMatch(golfer) == shown) CNetwork.Instance.GAME_REQ_CADDIE_RELEASE(shown);
        else CNetwork.Instance.GAME_REQ_CADDIE_EQUIP(shown, golfer);
    }

    public void OnClickCaddieBuy1() => CNetwork.Instance.GAME_REQ_CADDIE_CREATE(shown, eITEM_TYPE.CASH);
}
