namespace Plumefrolic;

/// <summary>A kind of item, with the number that the player has.</summary>
public sealed class UISpendItemButton : Component
{
    const float UsedAlpha = 0.5f;

    public eSPEND_TYPE m_eSpendType = eSPEND_TYPE.MAX;
    public Q4Button m_sButton;
    public Image m_sIcon;
    public Q4Text m_sItemCount;
    public SceneObject m_Count;
    public SceneObject m_Lock;
    public ClipPlayer m_FreeGlow;

    UIGroup group;

    SpendItemData? Item => Items.GetSpendItem(m_eSpendType);

    protected override void OnCreated() => group = Object.GetOrAdd<UIGroup>();

    protected override void OnStarted()
    {
        m_sButton.Clicked.Add(OnClick);
        Object.GetOrAdd<UIMiniTooltipLauncher>().tooltipUpdateText = () => Item is not { } item ? ""
            : CPlayerManager.CurPlayerInstance() is { m_bMyPlayer: true } golfer
                ? $"{CUtil.GetItemToolTipText(item.itemName, item.desc)}\n{GetSupplyText(item, golfer)}"
            : CUtil.GetItemToolTipText(item.itemName, item.desc);
    }

    /// <summary>Whether the chalk from the last line can be used again for free.</summary>
    static bool HasLeftoverChalk(SpendItemData item, CPlayer golfer) => golfer.UsesItem(item.type) && !golfer.IsSpendItemInUse(item.type);

    /// <summary>Describes the price of a use, and how many more are possible.</summary>
    static string GetSupplyText(SpendItemData item, CPlayer golfer)
    {
        if (UISpendItem.AreLocked) return CTextData.GetText("SPEND_LOCKED_BY_FRIENDS");
        if (UISpendItem.GetLockingTask(item) is { } task) return CTextData.GetTextFormat("SPEND_LOCKED", task.QuestDescription);
        if (UISpendItem.IsFree) return CTextData.GetText("SPEND_FREE_HERE");
        if (HasLeftoverChalk(item, golfer)) return CTextData.GetText("SPEND_CHALK_LEFT");
        int freeUses = UISpendItem.GetFreeUseCount(item), owned = Inventory.GetHaveItemCountToScriptIdx(item.table_idx),
            paidUses = UISpendItem.GetItemRemainCount(item) - freeUses;
        string supply = CTextData.GetTextFormat(paidUses < owned ? "SPEND_OWNED_LIMITED" : "SPEND_OWNED", owned, paidUses);
        return freeUses > 0 ? $"{CTextData.GetTextFormat("SPEND_FREE_USES", freeUses)} {supply}" : supply;
    }

    /// <summary>Items that can't be used now stay visible, so that players know about them and all buttons keep their places.</summary>
    public void Refresh(CPlayer golfer)
    {
        Object.Active = IsUseful(golfer);
        if (Item is not { } item) return;
        if (UISpendItem.AreLocked || !golfer.m_bMyPlayer)
        {
            ShowDisabled(golfer, golfer.GetNetPlayer()?.GetSpendItemCount(item.table_idx) ?? 0, UISpendItem.AreLocked);
            return;
        }
        int remainingUses = UISpendItem.GetItemRemainCount(item), freeUses = UISpendItem.GetFreeUseCount(item);
        bool isInUse = golfer.IsSpendItemInUse(m_eSpendType), hasLeftover = HasLeftoverChalk(item, golfer);
        bool isLocked = UISpendItem.GetLockingTask(item) is not null, isAvailable = !isLocked
            && (remainingUses > 0 || hasLeftover || UISpendItem.IsFree);
        (m_Lock.Active, m_Count.Active) = (isLocked, !isLocked);
        m_sButton.Interactable = isAvailable && !isInUse && !HasNoWind(golfer) && golfer.IsPlayerControlled;
        group.Alpha = m_sButton.Interactable ? 1f : UsedAlpha;
        m_FreeGlow.Object.Active = m_FreeGlow.Playing && IsGift(item);
        m_sItemCount.text = UISpendItem.IsFree || hasLeftover ? CTextData.GetText("HUD_FREE")
            : freeUses > 0 ? $"{CTextData.GetText("HUD_FREE")} x{freeUses}"
            : $"x{(remainingUses > 0 ? remainingUses : Inventory.GetHaveItemCountToScriptIdx(item.table_idx)):N0}";
    }

    static bool IsGift(SpendItemData item) => UISpendItem.IsFree || UISpendItem.GetFreeUseCount(item) > 0;

    /// <summary>Highlights the item if it is free on this hole.</summary>
    public void ShowGift()
    {
        if (Item is not { } item || !m_sButton.Interactable || !IsGift(item)) return;
        m_FreeGlow.Object.Active = true;
        m_FreeGlow.Play("GIFT_GLOW");
    }

    /// <summary>Shows the item without letting the player use it, because it is another player's or is locked.</summary>
    void ShowDisabled(CPlayer golfer, int count, bool isLocked)
    {
        bool isInUse = golfer.IsSpendItemInUse(m_eSpendType);
        (m_sButton.Interactable, group.Alpha, m_Lock.Active, m_Count.Active) = (false, isInUse ? 1f : UsedAlpha, isLocked, !isLocked);
        m_FreeGlow.Object.Active = false;
        m_sItemCount.text = $"x{count:N0}";
    }

    /// <summary>Whether the shield would have no effect, because there is no wind or a skill already removes it.</summary>
    bool HasNoWind(CPlayer golfer) =>
        m_eSpendType == eSPEND_TYPE.WINDSHIELD && (golfer.IgnoresWind || Terrain.m_fCurWindSpeed <= 0f);

    bool IsUseful(CPlayer golfer) => m_eSpendType switch
    {
        eSPEND_TYPE.PUTTINGGUIDE => golfer.IsPutting() && !Terrain.IsExtraHole() && !Room.IsSingleGameTrainingMode,
        eSPEND_TYPE.TEE => golfer.IsTShot(),
        _ => !golfer.IsPutting(),
    };

    void OnClick()
    {
        if (Item is { } item) UIWindowManager.Instance?.InGame?.GetGameUI<UISpendItem>()?.UseSpendItem(item);
    }
}
