namespace Plumefrolic;

/// <summary>One kind of thing to use up, with how many the player has.</summary>
public sealed class UISpendItemButton : Component
{
    const float Used = 0.5f;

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
                ? $"{CUtil.GetItemToolTipText(item.itemName, item.desc)}\n{Supply(item, golfer)}"
            : CUtil.GetItemToolTipText(item.itemName, item.desc);
    }

    /// <summary>The chalk of one line may do for another, which costs nothing.</summary>
    static bool IsLeftOver(SpendItemData item, CPlayer golfer) => golfer.HasSpent(item.type) && !golfer.IsSpendItemUse(item.type);

    /// <summary>What a use would cost, and how many more there may be.</summary>
    static string Supply(SpendItemData item, CPlayer golfer)
    {
        if (UISpendItem.AreLocked) return CTextData.GetText("SPEND_LOCKED_BY_FRIENDS");
        if (UISpendItem.LockOf(item) is { } task) return CTextData.GetTextFormat("SPEND_LOCKED", task.QuestDescription);
        if (UISpendItem.IsFree) return CTextData.GetText("SPEND_FREE_HERE");
        if (IsLeftOver(item, golfer)) return CTextData.GetText("SPEND_CHALK_LEFT");
        int free = UISpendItem.FreeUses(item), owned = Bag.GetHaveItemCountToScriptIdx(item.table_idx),
            paid = UISpendItem.GetItemRemainCount(item) - free;
        string supply = CTextData.GetTextFormat(paid < owned ? "SPEND_OWNED_LIMITED" : "SPEND_OWNED", owned, paid);
        return free > 0 ? $"{CTextData.GetTextFormat("SPEND_FREE_USES", free)} {supply}" : supply;
    }

    /// <summary>What the round doesn't allow any more stays in sight, so that nobody thinks that it is lost.</summary>
    public void Refresh(CPlayer golfer)
    {
        if (Item is not { } item)
        {
            Object.Active = false;
            return;
        }
        if (UISpendItem.AreLocked || !golfer.m_bMyPlayer)
        {
            ShowHeld(golfer, golfer.GetNetPlayer()?.GetSpendItemCount(item.table_idx) ?? 0, UISpendItem.AreLocked);
            return;
        }
        int left = UISpendItem.GetItemRemainCount(item), owned = Bag.GetHaveItemCountToScriptIdx(item.table_idx);
        bool isHelped = golfer.IsSpendItemUse(m_eSpendType), again = IsLeftOver(item, golfer);
        bool locked = UISpendItem.LockOf(item) is not null, offered = !locked && (left > 0 || again || UISpendItem.IsFree);
        Object.Active = Helps(golfer) && (offered || locked || owned > 0 || isHelped);
        (m_Lock.Active, m_Count.Active) = (locked, !locked);
        m_sButton.Interactable = offered && !isHelped && !IsWindTamed(golfer) && golfer.IsInHand;
        group.Alpha = m_sButton.Interactable ? 1f : Used;
        m_FreeGlow.Object.Active = m_FreeGlow.Playing && IsGift(item);
        m_sItemCount.text = UISpendItem.FreeUses(item) switch
        {
            _ when UISpendItem.IsFree || again => CTextData.GetText("HUD_FREE"),
            0 => $"x{(left > 0 ? left : owned):N0}",
            1 => CTextData.GetText("HUD_FREE"),
            var free => $"{CTextData.GetText("HUD_FREE")} x{free}",
        };
    }

    static bool IsGift(SpendItemData item) => UISpendItem.IsFree || UISpendItem.FreeUses(item) > 0;

    /// <summary>Points at what the hole offers for nothing.</summary>
    public void ShowGift()
    {
        if (Item is not { } item || !m_sButton.Interactable || !IsGift(item)) return;
        m_FreeGlow.Object.Active = true;
        m_FreeGlow.Play("GIFT_GLOW");
    }

    /// <summary>Only to be looked at: somebody else's, or what nobody may use.</summary>
    void ShowHeld(CPlayer golfer, int count, bool locked)
    {
        bool isHelped = golfer.IsSpendItemUse(m_eSpendType);
        Object.Active = Helps(golfer) && (locked || count > 0 || isHelped);
        (m_sButton.Interactable, group.Alpha, m_Lock.Active, m_Count.Active) = (false, isHelped ? 1f : Used, locked, !locked);
        m_FreeGlow.Object.Active = false;
        m_sItemCount.text = $"x{count:N0}";
    }

    /// <summary>A skill does already what the shield would.</summary>
    bool IsWindTamed(CPlayer golfer) => m_eSpendType == eSPEND_TYPE.WINDSHIELD && golfer.DefiesWind;

    bool Helps(CPlayer golfer) => m_eSpendType switch
    {
        eSPEND_TYPE.PUTTINGGUIDE => golfer.IsPutting() && !CTerrain.Instance.IsExtraHole() && !Room.IsSingleGameTrainingMode,
        eSPEND_TYPE.TEE => golfer.IsTShot(),
        eSPEND_TYPE.WINDSHIELD => !golfer.IsPutting() && (CTerrain.Instance.m_fCurWindSpeed > 0f || golfer.IsSpendItemUse(m_eSpendType)),
        _ => !golfer.IsPutting(),
    };

    void OnClick()
    {
        if (Item is { } item) UIWindowManager.Instance?.InGame?.GetGameUI<UISpendItem>()?.UseSpendItem(item);
    }
}
