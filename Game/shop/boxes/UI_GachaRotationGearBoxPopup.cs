namespace Plumefrolic;

/// <summary>
/// The contents of the season's boxes with their probabilities: of both boxes for information, or of one before its purchase.
/// </summary>
public sealed class UI_GachaRotationGearBoxPopup : UIPopupBase
{
    public enum PopupType
    {
        INFO,
        BUYLEGENDARY,
        BUYEPICLEGENDARY,
        MAX,
    }

    public Q4Text m_RemainTimeText;
    public SceneObject m_LegendaryBoxesObject;
    public InfinityScrollView m_Legendary;
    public SceneObject m_EpicLegendaryBoxesObject;
    public InfinityScrollView m_EpicLegendary;

    /// <summary>How much the player has of what the box costs, and the price.</summary>
    public SceneObject m_EssenceObject;
    public Image m_EssenceIcon;
    public Q4Text m_EssenceCountText;
    public Image m_PriceIcon;
    public Q4Text m_EssencePriceText;

    PopupType m_ePopupType = PopupType.MAX;
    sGAME_ANS_ROTATION_GEAR_BOX_DATA season;
    SecondTicker ticker;

    static IReadOnlyList<CShopRotationGearBoxTable> Boxes => Shop.RotationGearBoxes;

    /// <summary>The box that can be bought.</summary>
    CShopRotationGearBoxTable Box => Boxes[m_ePopupType == PopupType.BUYEPICLEGENDARY ? 1 : 0];

    /// <param name="metadata">Contains the window's purpose as "PopupType", and the server's data as "season".</param>
    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        (m_ePopupType, season) = (metadata.Get("PopupType", PopupType.INFO), metadata!.Get<sGAME_ANS_ROTATION_GEAR_BOX_DATA>("season")!);
        m_LegendaryBoxesObject.Active = m_ePopupType != PopupType.BUYEPICLEGENDARY;
        m_EpicLegendaryBoxesObject.Active = m_ePopupType != PopupType.BUYLEGENDARY && Boxes.Count > 1;
        m_EssenceObject.Active = m_ePopupType != PopupType.INFO;
        m_Legendary.Show(BoxOdds.GetChances(Boxes[0], season));
        if (m_EpicLegendaryBoxesObject.Active) m_EpicLegendary.Show(BoxOdds.GetChances(Boxes[1], season));
        UIUtil.ShowItemIcon(Box.in_type, Box.in_type_id, m_EssenceIcon);
        UIUtil.ShowItemIcon(Box.in_type, Box.in_type_id, m_PriceIcon);
        m_EssenceCountText.text = CTextData.GetTextFormat("SEASON_BOX_OWNED", OwnedCount);
        m_EssencePriceText.text = $"{Box.in_ncount}";
        ShowTime();
    }

    int OwnedCount => Inventory.GetHaveMatItemCount(Box.in_type_id);

    protected override void OnFrame()
    {
        if (m_ePopupType != PopupType.MAX && ticker.HasTicked()) ShowTime();
    }

    void ShowTime() =>
        m_RemainTimeText.text = ServerClock.GetRemainTimeString(Boxes[0].SeasonAt(ServerClock.SafeServerTime).End,
            eTIME_FORMAT.MODE_COMMON);

    /// <summary>Closes the window first, so that a second click buys nothing more.</summary>
    public void OnClickBuy()
    {
        if (Box.in_ncount - OwnedCount is > 0 and var missingCount)
        {
            UIWindowManager.Instance?.ShowInstancePopupText(
                CTextData.GetTextFormat("SHOP_STILL_MISSING", missingCount, CUtil.GetItemName(Box.in_type, Box.in_type_id)));
            return;
        }
        OnClose();
        Network.GAME_REQ_ROTATION_GEAR_BOX_BUY(season.rotationSeason, (eROTATION_GEAR_BOX_TYPE)Box.id).Await();
    }
}

static class SeasonBoxWindows
{
    public static UIPopupBase? ShowPopupGachaRotationGearBox(
        this UIWindowManager windows, UI_GachaRotationGearBoxPopup.PopupType type, sGAME_ANS_ROTATION_GEAR_BOX_DATA season) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UIPopup_ROTATION", new Metadata { { "PopupType", type }, { "season", season } });
}
