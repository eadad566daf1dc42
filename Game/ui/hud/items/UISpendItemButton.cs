namespace Plumefrolic;

/// <summary>One kind of thing to use up, with how many the player has.</summary>
public sealed class UISpendItemButton : Component
{
    const float Used = 0.5f;

    public eSPEND_TYPE m_eSpendType = eSPEND_TYPE.MAX;
    public Q4Button m_sButton;
    public Image m_sIcon;
    public SceneObject m_sCountPlate;
    public Q4Text m_sItemCount;

    UIGroup group;

    SpendItemData? Item => ItemManager.Instance.GetSpendItem(m_eSpendType);

    protected override void OnCreated() => group = Object.GetOrAdd<UIGroup>();

    protected override void OnStarted()
    {
        m_sButton.Clicked.Add(OnClick);
        Object.GetOrAdd<UIMiniTooltipLauncher>().tooltipUpdateText = () => CUtil.GetItemToolTipText(Item?.itemName ?? "", Item?.desc);
    }

    public void Refresh(CPlayer golfer)
    {
        int count = Item is { } item ? UISpendItem.GetItemRemainCount(item) : 0;
        bool used = golfer.IsSpendItemUse(m_eSpendType);
        Object.Active = Helps(golfer) && (used || count > 0 || UISpendItem.IsFree);
        m_sButton.Interactable = !used;
        group.Alpha = used ? Used : 1f;
        m_sCountPlate.Active = !UISpendItem.IsFree;
        m_sItemCount.text = Item is { } offered && UISpendItem.FreeUses(offered) > 0 ? CTextData.GetText("HUD_FREE") : $"x{count}";
    }

    bool Helps(CPlayer golfer) => m_eSpendType switch
    {
        eSPEND_TYPE.PUTTINGGUIDE => golfer.IsPutting() && !CTerrain.Instance.IsExtraHole(),
        eSPEND_TYPE.TEE => golfer.IsTShot(),
        eSPEND_TYPE.WINDSHIELD => !golfer.IsPutting() && (CTerrain.Instance.m_fCurWindSpeed > 0f || golfer.IsSpendItemUse(m_eSpendType)),
        _ => !golfer.IsPutting(),
    };

    void OnClick()
    {
        if (Item is { } item) UIWindowManager.Instance?.InGame?.GetGameUI<UISpendItem>()?.UseSpendItem(item);
    }
}
