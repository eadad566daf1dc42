namespace Plumefrolic;

/// <summary>The windows that show the contents of opened boxes.</summary>
public static class GachaResultWindows
{
    /// <summary>Opens boxes that were bought. Precious ones have their own film, which shows the contents at its end.</summary>
    public static void ShowGachaResult(this UIWindowManager windows, BoxPrizes prizes)
    {
        if (prizes.IsPrecious && Options.EnableGachaEffect) SceneGachaDirection.Open(prizes);
        else windows.ShowGachaGoldBoxResult([prizes]);
    }

    public static UIPopupBase? ShowGachaBoxResult(this UIWindowManager windows, BoxPrizes prizes, bool blur = true) =>
        prizes.Items.Count == 0 ? null : windows.ShowPopup(PathData.UI_PREFAB_PATH, "UIPopupGachaBoxResult",
            new Metadata { { "prizes", prizes } }, UIWindowBase.EnumUIWindowType.menuPopup, blur);

    /// <summary>Opens a box whose 3D model is named in a table, such as the biscuit tins.</summary>
    /// <param name="title">The key of the box's name.</param>
    public static UIPopupBase? ShowGacha3dResult(this UIWindowManager windows, IReadOnlyList<ITEM_INFO> list, string str3dModelData,
        string title) => windows.ShowGachaBoxResult(new BoxPrizes(str3dModelData, list, Title: title));

    /// <summary>Opens boxes from the shop's shelves, one after the other.</summary>
    public static UIPopupBase? ShowGachaGoldBoxResult(this UIWindowManager windows, IReadOnlyList<BoxPrizes> boxes, int startIndex = 0) =>
        OpenInTurn(boxes, startIndex, box => windows.ShowGachaBoxResult(box));

    /// <summary>Shows prizes one after the other: boxes open, and items without a box are only shown.</summary>
    /// <param name="blur">False if there is already a picture behind it.</param>
    public static UIPopupBase? ShowGachaMultiBoxResult(this UIWindowManager windows, IReadOnlyList<BoxPrizes> boxes, int startIndex = 0,
        bool blur = true) => OpenInTurn(boxes, startIndex, box => box.Picture == ""
            ? windows.ShowRewardPopup(box.Items, isMoneyEffect: true, box.Title) : windows.ShowGachaBoxResult(box, blur));

    static UIPopupBase? OpenInTurn(IReadOnlyList<BoxPrizes> boxes, int index, Func<BoxPrizes, UIPopupBase?> showBox)
    {
        while (index < boxes.Count && boxes[index].Items.Count == 0) index++;
        if (index == boxes.Count || showBox(boxes[index]) is not { } popup) return null;
        popup.CloseCallback += () => OpenInTurn(boxes, index + 1, showBox);
        return popup;
    }

    /// <summary>Shows the film of a precious box, above everything else.</summary>
    public static UIPopupBase? ShowGachaDirection(this UIWindowManager windows, string path, Metadata metadata,
        UIWindowBase.EnumUIWindowType type) => windows.ShowPopup(path, "UI_GachaDirection", metadata, type, blur: false);

    /// <summary>Opens a box without a 3D model, above the window that will show its cards.</summary>
    public static UIPopupBase? ShowGachaOpenAni(this UIWindowManager windows, UI_GachaResult popupParent, BoxPrizes prizes) =>
        windows.ShowPopup(PathData.UI_PREFAB_PATH, "UI_GACHA_RESULT",
            new Metadata { { nameof(UI_GachaResult), popupParent }, { "picture", prizes.Picture }, { "bestRank", prizes.BestRank } },
            UIWindowBase.EnumUIWindowType.outermostMenuLayer);

    /// <summary>Shows a caddie who has joined the team.</summary>
    public static UIPopupBase? ShowGetCaddieResult(this UIWindowManager windows, eCADDIE_TYPE caddieType) =>
        windows.ShowBackgroundEFfectPopup(PathData.UI_PREFAB_PATH, "UIPopupGachaResult", new Metadata { { "caddieType", caddieType } });
}
