using System.Collections;

namespace Plumefrolic;

/// <summary>Shows any reward. Its picture, rank, name and tooltip are derived from the kind and the amount.</summary>
public class UI_RewardItem : Component, IPointerDown, IPointerUp
{
    /// <summary>Smaller amounts of gear and costumes are shown without a number.</summary>
    const int MinShownCount = 3;

    /// <summary>
    /// The seconds for which a reward must be held to open its window, and the height of the window above it, in heights of the icon.
    /// </summary>
    const float HoldDelay = 0.5f, HeightAboveIcon = 1.5f;

    public Image m_ItemIcon;
    public Q4Text m_Count;
    [Optional] public Q4Text? m_ItemNameTxt;

    /// <summary>The stars of the rank, which are also used for costumes.</summary>
    [Optional] public SceneObject[]? m_Stars;

    [Optional] public Image? m_Owner;

    /// <summary>The strength of gear.</summary>
    [Optional] public Q4Text? m_GearOverallTxt;

    /// <summary>A glow behind money and scrolls.</summary>
    [Optional] public SceneObject? m_EffMoney;

    /// <summary>Covers rewards that have already been claimed.</summary>
    [Optional] public SceneObject? receivedMark;

    /// <summary>The window that opens while the reward is held, instead of a tooltip.</summary>
    [Optional] public UI_RewardItemInfo? m_infoWnd;

    /// <summary>Whether amounts of money have an x in front, like those of items.</summary>
    public bool isCountText;

    public eITEM_TYPE ItemType { get; private set; } = eITEM_TYPE.GEAR;

    public int ItemIdx { get; private set; }

    public string ItemName { get; private set; } = "";

    /// <summary>The server's data about the reward; null if it only comes from a table.</summary>
    public ITEM_INFO? ServerInfo { get; private set; }

    LongPressHint? infoWindow;

    UIRankFrame Frame => field ??= Object.Get<UIRankFrame>()!;

    /// <summary>Describes the reward. Other windows can change its text.</summary>
    public UIMiniTooltipLauncher Tooltip => field ??= Object.Get<UIMiniTooltipLauncher>()!;

    protected override void OnCreated()
    {
        if (m_infoWnd is null) return;
        infoWindow = new LongPressHint(this, m_infoWnd.Rect);
        Tooltip.Interactable = false;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (m_infoWnd is not { } window) return;
        if (ItemType == eITEM_TYPE.GEAR) window.SetData(m_ItemIcon, ItemName, Items.GetItem(ItemIdx).gearInfo);
        else window.SetData(m_ItemIcon, ItemName, CUtil.GetItemDesc(ItemType, ItemIdx));
        infoWindow?.Press(m_ItemIcon.Rect, HeightAboveIcon * m_ItemIcon.Rect.Size.Y, HoldDelay);
    }

    public void OnPointerUp(PointerEvent pointer) => infoWindow?.Release();

    protected override void OnDisabled() => infoWindow?.Release();

    public void SetReward(ITEM_INFO info, bool bShowItemName = true)
    {
        ServerInfo = info;
        Show((eITEM_TYPE)info.itemType, info.itemId, info.itemCount, bShowItemName);
    }

    public void SetReward(eITEM_TYPE rewardType, int itemId, int count, bool bShowItemName = true)
    {
        ServerInfo = null;
        Show(rewardType, itemId, count, bShowItemName);
    }

    /// <summary>Shows a piece of gear or clothing that the player owns, with its own rank and strength.</summary>
    public void SetOwnedPiece(ServerItemData piece) => SetReward(new ITEM_INFO
    {
        itemType = (byte)(piece.itemInfo.IsGear() ? eITEM_TYPE.GEAR : eITEM_TYPE.COSTUME),
        itemUniqueId = Inventory.GetServerUniqueId(piece.server_idx),
        itemId = piece.table_idx, itemRank = piece.rank, itemCount = 1,
        totalAbt = [.. piece.GetTotalStat().Select(static stat => (short)stat)],
    });

    void Show(eITEM_TYPE type, int id, int count, bool showsName)
    {
        (ItemType, ItemIdx, ItemName) = (type, id, CUtil.GetItemName(type, id));
        UIUtil.ShowItemIcon(type, id, m_ItemIcon);
        ItemData item = Items.Find(id) ?? ItemData.NULL; // packages, for example, aren't in the item table
        int rank = HasRank(type) ? GetRank(item) : 0;
        Frame.Show(rank);
        UIUtil.ShowFirst(m_Stars ?? [], IsClothing(type) ? rank : 0);
        UIUtil.ShowOwner(IsClothing(type) ? item : ItemData.NULL, m_Owner);
        ShowCount(GetCountText(type, count));
        m_ItemNameTxt?.text = showsName && type is not (eITEM_TYPE.GEAR or eITEM_TYPE.COSTUME) ? ItemName : ""; // the tooltip names these
        ShowStrength(type == eITEM_TYPE.GEAR ? GetStrength(item) : 0);
        m_EffMoney?.Active = type is eITEM_TYPE.CASH or eITEM_TYPE.PAY_CASH or eITEM_TYPE.GOLD or eITEM_TYPE.GEAR_SCROLL;
        CUtil.SetMiniTooltipLauncher(Tooltip, type, id, ServerInfo?.itemUniqueId ?? 0);
    }

    /// <summary>Improved costumes have a higher rank than in the table.</summary>
    int GetRank(ItemData item) => ServerInfo?.itemRank is > 0 and var ownedRank ? ownedRank : (int)item.rank;

    static bool IsClothing(eITEM_TYPE type) => type is eITEM_TYPE.COSTUME or eITEM_TYPE.CADDIE_COSTUME;

    static bool HasRank(eITEM_TYPE type) =>
        IsClothing(type) || type is eITEM_TYPE.GEAR or eITEM_TYPE.GEAR_SCROLL or eITEM_TYPE.GEAR_PIECE or eITEM_TYPE.COSTUME_PIECE
            or eITEM_TYPE.SKILL_CARD or eITEM_TYPE.CADDIE_FOOD;

    string GetCountText(eITEM_TYPE type, int count) => type switch
    {
        _ when ItemManager.IsMoneyType(type) => (isCountText ? "x" : "") + CUtil.GetMoneyCommaString(count),
        eITEM_TYPE.GEAR or eITEM_TYPE.COSTUME when count < MinShownCount => "",
        eITEM_TYPE.CADDIE or eITEM_TYPE.CADDIE_COSTUME or eITEM_TYPE.BUFF or eITEM_TYPE.BIRDIE_PASS or eITEM_TYPE.EMOTICON => "",
        _ => count > 0 ? $"x{count:N0}" : "",
    };

    void ShowCount(string text)
    {
        m_Count.text = text;
        m_Count.Object.Active = text != "";
    }

    /// <summary>An owned piece of gear is stronger than in the table.</summary>
    int GetStrength(ItemData gear) =>
        ServerInfo?.totalAbt.Sum(static stat => stat) is > 0 and var ownedStrength ? ownedStrength : gear.gearInfo.GetTotalStat();

    /// <param name="strength">The strength in tenths of a point.</param>
    void ShowStrength(int strength)
    {
        if (m_GearOverallTxt is not { } label) return;
        label.Object.Active = strength > 0;
        label.text = GearText.Points(strength);
        label.Color = CUtil.GetGearOverallEffectColor(strength);
    }

    public void SetRewardNotItem(NotItemRewardInfo info)
    {
        (ServerInfo, ItemName) = (null, info.Name);
        UIUtil.ShowPicture(info.ImageName, m_ItemIcon);
        Frame.Show(rank: 0);
        UIUtil.ShowFirst(m_Stars ?? [], 0);
        ShowCount($"{info.Count}");
        ChangeTextDirty(info.Name);
        ShowStrength(0);
        m_EffMoney?.Active = false;
        m_Owner?.Object.Active = false;
        CUtil.SetMiniTooltipLauncher(Tooltip, eITEM_TYPE.NONE, 0); // removes the tooltip of the previous item
        Tooltip.tooltipUpdateText = () => CUtil.GetItemToolTipText(info.Name, info.Description);
    }

    /// <summary>Shows another picture than that of the table.</summary>
    public void ChangeIconDirty(string iconName) => UIUtil.ShowPicture(iconName, m_ItemIcon);

    /// <param name="item_count">Empty to keep the number.</param>
    public void ChangeTextDirty(string title, string item_count = "")
    {
        m_ItemNameTxt?.text = title;
        if (item_count != "") ShowCount("x" + item_count);
    }

    public void SetReceived(bool received) => receivedMark?.Active = received;

    public virtual void Hide() => Object.Active = false;

    /// <summary>Lets rewards appear one after another.</summary>
    /// <param name="delay">The seconds before the first one.</param>
    public static IEnumerator Reveal(IReadOnlyList<UI_RewardItem> icons, float interval, float delay = 0f)
    {
        foreach (UI_RewardItem icon in icons) icon.Transform.LocalScale = default;
        if (delay > 0f) yield return Wait.Seconds(delay);
        foreach (UI_RewardItem icon in icons)
        {
            icon.Object.Get<ClipPlayer>()!.Play("BADGE_OPEN");
            yield return Wait.Seconds(interval);
        }
    }

    /// <summary>Fills a row with rewards, as copies of its first one.</summary>
    public static List<UI_RewardItem> ShowAll(Transform row, IReadOnlyList<ITEM_INFO> rewards)
    {
        List<UI_RewardItem> icons = UIUtil.ResizeChildren<UI_RewardItem>(row, rewards.Count);
        for (int i = 0; i < rewards.Count; i++) icons[i].SetReward(rewards[i]);
        return icons;
    }
}
