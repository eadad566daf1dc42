namespace Plumefrolic;

/// <summary>A caddie's wardrobe: an outfit for each rank. It is tried on by a touch, and kept when the window closes.</summary>
public sealed class UICaddieCustomeSetWindow : UICaddiePanel
{
    public UIRect m_Sets;

    CCaddie shownCaddie;
    List<UICaddieCostumeSetSlot> outfitSlots = [];

    /// <summary>The selected outfit; null until the player touches one.</summary>
    CCaddieEvolutionCostume? selectedOutfit;
    bool isLocked;

    public override void Show(CCaddie caddie, CADDIE_INFO? ownedCaddie)
    {
        if (shownCaddie is not null && shownCaddie != caddie) WearSelectedOutfit();
        shownCaddie = caddie;
        outfitSlots = UICaddieCostumeSetSlot.ShowAll(m_Sets, caddie, ownedCaddie!, TryOn);
        foreach (UICaddieCostumeSetSlot slot in outfitSlots) slot.UpdateSelection(selectedOutfit);
    }

    /// <summary>An outfit that the caddie hasn't got yet can be looked at, too.</summary>
    void TryOn(CCaddieEvolutionCostume outfit, bool locked)
    {
        (selectedOutfit, isLocked) = (outfit, locked);
        LobbyStage.Current?.TryOn(outfit);
        foreach (UICaddieCostumeSetSlot slot in outfitSlots) slot.UpdateSelection(selectedOutfit);
    }

    /// <summary>Marks new outfits as seen, and keeps the selected one.</summary>
    protected override void OnDisabled()
    {
        foreach (CCaddieCostume costume in CCaddieData.Instance.GetCostumesForSale(shownCaddie?.type ?? eCADDIE_TYPE.NONE))
            if (Inventory.GetHaveItemToScriptIdx(costume.idx) is [{ is_new: true } item, ..]) Inventory.RemoveNewMarkItem(item.server_idx);
        WearSelectedOutfit();
    }

    void WearSelectedOutfit()
    {
        LobbyStage.Current?.EndTryOn();
        (CCaddieEvolutionCostume? outfit, selectedOutfit) = (selectedOutfit, null);
        if (outfit is null || isLocked || UICaddieCostumeSetSlot.IsWorn(outfit)) return;
        long[] equipIds = new long[(int)eCADDIE_COSTUME.MAX], releaseIds = new long[(int)eCADDIE_COSTUME.MAX];
        for (int part = 0; part < equipIds.Length; part++)
        {
            ulong wornKey = Inventory.GetCaddieCostumeFromServerData(outfit.type, (eCADDIE_COSTUME)part);
            ServerItemData? newItem = outfit.GetCaddieCostumeData((eCADDIE_COSTUME)part) is { } costume
                ? Inventory.GetHaveItemToScriptIdx(costume.idx).FirstOrDefault() : null;
            if (newItem is null && wornKey != 0) releaseIds[part] = Inventory.GetServerUniqueId(wornKey);
            else if (newItem is not null && newItem.server_idx != wornKey) equipIds[part] = Inventory.GetServerUniqueId(newItem.server_idx);
        }
        if (releaseIds.Any(static id => id != 0)) Network.GAME_REQ_CADDIE_COSTUME_RELEASE(outfit.type, releaseIds).Await(Equip);
        else Equip();

        void Equip()
        {
            if (equipIds.Any(static id => id != 0))
                Network.GAME_REQ_CADDIE_COSTUME_EQUIP(outfit.type, equipIds).Await(ShowSavedInstancePopup);
            else ShowSavedInstancePopup();
        }
    }

    static void ShowSavedInstancePopup()
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_install02", 1f);
        UIWindowManager.Instance?.ShowInstancePopup("CHARACTER_MENU04");
    }
}
