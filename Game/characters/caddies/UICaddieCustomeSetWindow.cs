namespace Plumefrolic;

/// <summary>A caddie's wardrobe: an outfit for each rank, worn as a whole, and all pieces one by one.</summary>
public sealed class UICaddieCustomeSetWindow : UICaddiePanel
{
    public UIRect m_Sets;
    public UIRect m_Costumes;

    CCaddie wearer;

    public override void Show(CCaddie caddie, CADDIE_INFO? owned)
    {
        wearer = caddie;
        List<CCaddieEvolutionCostume> outfits = [.. (CCaddieData.Instance.GetCaddieEvolutionCostumeList(caddie.type) ?? [])
            .Where(outfit => outfit.evolutionRank <= caddie.max_rank)];
        List<UICaddieCostumeSetSlot> sets = UIUtil.ResizeChildren<UICaddieCostumeSetSlot>(m_Sets, outfits.Count);
        for (int i = 0; i < outfits.Count; i++) sets[i].SetData(outfits[i], outfits[i].evolutionRank > owned!.rank, PickOutfit);
        List<CCaddieCostume> costumes = [.. CCaddieData.Instance.GetCostumesOf(caddie.type)];
        List<UI_CaddieCostumeSlot> slots = UIUtil.ResizeChildren<UI_CaddieCostumeSlot>(m_Costumes, costumes.Count);
        for (int i = 0; i < costumes.Count; i++) slots[i].Show(costumes[i], PickCostume);
    }

    /// <summary>Who looks away has seen what was new.</summary>
    protected override void OnDisabled()
    {
        foreach (CCaddieCostume costume in CCaddieData.Instance.GetCostumesOf(wearer?.type ?? eCADDIE_TYPE.NONE))
            if (Bag.GetHaveItemToScriptIdx(costume.idx) is [{ is_new: true } item, ..]) Bag.RemoveNewMarkItem(item.server_idx);
    }

    /// <summary>An outfit that the caddie hasn't got yet can be looked at.</summary>
    void PickOutfit(CCaddieEvolutionCostume outfit, bool isLocked)
    {
        if (isLocked)
        {
            LobbyStage.Current?.TryOn(outfit);
            return;
        }
        LobbyStage.Current?.EndTrial();
        long[] on = new long[(int)eCADDIE_COSTUME.MAX], off = new long[(int)eCADDIE_COSTUME.MAX];
        for (int part = 0; part < on.Length; part++)
        {
            ulong worn = Bag.GetCaddieCostumeFromServerData(wearer.type, (eCADDIE_COSTUME)part);
            ServerItemData? wanted = outfit.GetCaddieCostumeData((eCADDIE_COSTUME)part) is { } piece
                ? Bag.GetHaveItemToScriptIdx(piece.idx).FirstOrDefault() : null;
            if (wanted is null && worn != 0) off[part] = Bag.GetServerUniqueId(worn);
            else if (wanted is not null && wanted.server_idx != worn) on[part] = Bag.GetServerUniqueId(wanted.server_idx);
        }
        bool wears = on.Any(static id => id != 0);
        if (off.Any(static id => id != 0))
        {
            SentRequest undressing = Network.GAME_REQ_CADDIE_COSTUME_RELEASE(wearer.type, off);
            if (!wears) undressing.Await(); // the next touch must find the caddie undressed
        }
        else if (!wears) Changes.Mark(); // it wears that already: only what was tried on comes off
        if (wears) PutOn(on);
    }

    void PutOn(long[] costumes) => Network.GAME_REQ_CADDIE_COSTUME_EQUIP(wearer.type, costumes)
        .Await(static () => SoundManager.Instance?.PlayGameSE("SE_UI_install02", 1f));

    /// <summary>Buys it, puts it on or takes it off, whichever comes next.</summary>
    void PickCostume(CCaddieCostume costume)
    {
        if (Bag.GetHaveItemToScriptIdx(costume.idx) is not [var owned, ..])
        {
            AskToBuy(costume, CTextData.GetText(costume.nameidx));
            return;
        }
        var costumes = new long[(int)eCADDIE_COSTUME.MAX];
        costumes[(int)costume.costumetype] = Bag.GetServerUniqueId(owned.server_idx);
        if (Bag.GetCaddieCostumeFromServerData(wearer.type, costume.costumetype) == owned.server_idx)
            Network.GAME_REQ_CADDIE_COSTUME_RELEASE(wearer.type, costumes).Await();
        else
            PutOn(costumes);
    }

    static void AskToBuy(CCaddieCostume costume, string name)
    {
        var price = new Price(ClothesMoney.Kind, 0, costume.buyCostumeCost);
        if (!price.IsThere)
        {
            UIWindowManager.Instance?.ShowNeedMoney(price, name);
            return;
        }
        UIWindowManager.Instance?.AskToPay(CTextData.GetTextFormat("CADDIE_COSTUME_ASK", name, price.Count), price,
            () => Network.GAME_REQ_CADDIE_COSTUME_BUY([costume.idx]).Await(), "CADDIE_COSTUME_BUY");
    }
}
