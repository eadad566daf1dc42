namespace Plumefrolic;

/// <summary>A caddie's wardrobe: an outfit for each rank. It is tried on by a touch, and kept when the window closes.</summary>
public sealed class UICaddieCustomeSetWindow : UICaddiePanel
{
    public UIRect m_Sets;

    CCaddie wearer;
    List<UICaddieCostumeSetSlot> sets = [];

    /// <summary>The selected outfit; null until the player touches one.</summary>
    CCaddieEvolutionCostume? chosen;
    bool isLocked;

    public override void Show(CCaddie caddie, CADDIE_INFO? owned)
    {
        if (wearer is not null && wearer != caddie) Keep();
        wearer = caddie;
        sets = UICaddieCostumeSetSlot.ShowAll(m_Sets, caddie, owned!, TryOn);
        foreach (UICaddieCostumeSetSlot slot in sets) slot.ShowChosen(chosen);
    }

    /// <summary>An outfit that the caddie hasn't got yet can be looked at, too.</summary>
    void TryOn(CCaddieEvolutionCostume outfit, bool locked)
    {
        (chosen, isLocked) = (outfit, locked);
        LobbyStage.Current?.TryOn(outfit);
        foreach (UICaddieCostumeSetSlot slot in sets) slot.ShowChosen(chosen);
    }

    /// <summary>Marks new outfits as seen, and keeps the selected one.</summary>
    protected override void OnDisabled()
    {
        foreach (CCaddieCostume costume in CCaddieData.Instance.GetCostumesOf(wearer?.type ?? eCADDIE_TYPE.NONE))
            if (Bag.GetHaveItemToScriptIdx(costume.idx) is [{ is_new: true } item, ..]) Bag.RemoveNewMarkItem(item.server_idx);
        Keep();
    }

    void Keep()
    {
        LobbyStage.Current?.EndTryOn();
        (CCaddieEvolutionCostume? outfit, chosen) = (chosen, null);
        if (outfit is null || isLocked || UICaddieCostumeSetSlot.IsWorn(outfit)) return;
        long[] on = new long[(int)eCADDIE_COSTUME.MAX], off = new long[(int)eCADDIE_COSTUME.MAX];
        for (int part = 0; part < on.Length; part++)
        {
            ulong worn = Bag.GetCaddieCostumeFromServerData(outfit.type, (eCADDIE_COSTUME)part);
            ServerItemData? wanted = outfit.GetCaddieCostumeData((eCADDIE_COSTUME)part) is { } piece
                ? Bag.GetHaveItemToScriptIdx(piece.idx).FirstOrDefault() : null;
            if (wanted is null && worn != 0) off[part] = Bag.GetServerUniqueId(worn);
            else if (wanted is not null && wanted.server_idx != worn) on[part] = Bag.GetServerUniqueId(wanted.server_idx);
        }
        if (off.Any(static id => id != 0)) Network.GAME_REQ_CADDIE_COSTUME_RELEASE(outfit.type, off).Await(Equip);
        else Equip();

        void Equip()
        {
            if (on.Any(static id => id != 0)) Network.GAME_REQ_CADDIE_COSTUME_EQUIP(outfit.type, on).Await(ShowSavedInstancePopup);
            else ShowSavedInstancePopup();
        }
    }

    static void ShowSavedInstancePopup()
    {
        SoundManager.Instance?.PlayGameSE("SE_UI_install02", 1f);
        UIWindowManager.Instance?.ShowInstancePopup("CHARACTER_MENU04");
    }
}
