namespace Plumefrolic;

static class CaddieWindows
{
    public static UIPopupBase? ShowCaddieMatchingPopup(this UIWindowManager windows, eCADDIE_TYPE caddie) =>
        Show(windows, "UI_PopupCaddieSelect", caddie);

    public static UIPopupBase? ShowCaddieBuyPopup(this UIWindowManager windows, eCADDIE_TYPE caddie) =>
        Show(windows, "UI_CaddieBuy", caddie);

    public static UIPopupBase? ShowCaddieStatPopup(this UIWindowManager windows, eCADDIE_TYPE caddie) =>
        Show(windows, "UI_Caddie_POPUP_STAT", caddie);

    public static UIPopupBase? ShowCaddieSkillPopup(this UIWindowManager windows, eCADDIE_TYPE caddie) =>
        Show(windows, "UI_Caddie_POPUP_SKILL", caddie);

    public static UIPopupBase? ShowCaddieSkillListPopup(this UIWindowManager windows, eCADDIE_TYPE caddie) =>
        Show(windows, "UI_Caddie_POPUP_SKILL_LIST", caddie);

    public static UIPopupBase? ShowCaddieSkillResetPopup(this UIWindowManager windows, eCADDIE_TYPE caddie) =>
        Show(windows, "UI_Caddie_POPUP_SKILL_RESET", caddie);

    public static UIPopupBase? ShowCaddieStatResetPopup(this UIWindowManager windows, eCADDIE_TYPE caddie) =>
        Show(windows, "UI_Caddie_POPUP_STAT_RESET", caddie);

    /// <summary>The background isn't blurred, because the caddie stands there.</summary>
    /// <param name="info">The caddie after its rise in rank.</param>
    /// <param name="giftCostume">The costume that came with it; null if the player already had all of it.</param>
    public static UIPopupBase? ShowCaddieEvolutionMessagePopup(this UIWindowManager windows, CADDIE_INFO info,
        CADDIE_COSTUME? giftCostume = null) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_CADResult",
            new Metadata { { nameof(CADDIE_INFO), info }, { "gift", giftCostume?.costumeId ?? 0 } },
            UIWindowBase.EnumUIWindowType.menuPopup, blur: false);

    /// <summary>Asks how much of a food the player buys.</summary>
    public static UIPopupBase? ShowCaddieFoodBuyPopup(this UIWindowManager windows, CCashShopItemData data) =>
        windows.ShowGachaBuyConfirmCount(data);

    /// <param name="abilities">The tricks that the caddie has just learned.</param>
    public static UIPopupBase? ShowRewardCaddieSkillPopup(this UIWindowManager windows, eCADDIE_TYPE caddie, IEnumerable<long> abilities) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_RewardPopup_CaddieSkill",
            new Metadata { { "caddieType", caddie }, { "REWARD_ABILITIES", abilities.ToArray() } });

    /// <summary>
    /// Resets the selected caddie when the player leaves its menus. Later, they open with the caddie of the golfer who is shown then.
    /// </summary>
    public static void ResetSelectedCaddie(this UIWindowManager windows)
    {
        if (windows.NextMenuMode is not (eMENU_MODE.CADDIE or eMENU_MODE.CADDIE_INFO or eMENU_MODE.FITTINGROOM_CADDIE))
            Golfers.SelectCaddie(eCADDIE_TYPE.MAX);
    }

    static UIPopupBase? Show(UIWindowManager windows, string template, eCADDIE_TYPE caddie) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, template, new Metadata { { "caddieType", caddie } });
}
