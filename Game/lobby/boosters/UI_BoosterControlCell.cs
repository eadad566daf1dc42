namespace Plumefrolic;

/// <summary>A booster and its switch.</summary>
public sealed class UI_BoosterControlCell : Component
{
    public Image m_Icon;

    /// <summary>The background depends on the kind of reward.</summary>
    public Image m_BG;
    public Q4Text m_Name;
    public Q4Text m_Rate;
    public Q4Text m_Need;
    public Q4Toggle m_Switch;

    UI_BoosterControlPopup popup;
    BoosterBaseInfo? mInfo;

    protected override void OnCreated() => m_Switch.Changed.Add(OnSwitching);

    /// <param name="booster">Null for an empty place.</param>
    public void SetData(UI_BoosterControlPopup owner, BoosterBaseInfo? booster, int holeCount)
    {
        (popup, mInfo) = (owner, booster);
        Object.Active = booster is not null;
        if (booster is null) return;
        m_Name.text = CTextData.GetText($"BOOSTER_{booster.rewardType}");
        UIUtil.ChangeSprite("Icons/", booster.rewardType switch
        {
            eBOOSTER_REWARD_TYPE.GOLD => "coin",
            eBOOSTER_REWARD_TYPE.COIN => "match-coin",
            _ => "feather",
        }, m_Icon);
        UIUtil.ChangeSprite(PathData.IMAGE_BOOSTER_HOTTIME_PATH, $"BG_BOOSTER_{booster.rewardType}", m_BG);
        m_Rate.text = $"x{booster.multiplyValue}";
        m_Need.text = $"{booster.boosterValue * holeCount}";
        m_Switch.SetQuietly(booster.IsBoostOn);
    }

    void OnSwitching(bool isOn)
    {
        if (mInfo is null) return;
        if (isOn && !popup.CanAfford(mInfo))
        {
            m_Switch.SetQuietly(false);
            UIWindowManager.Instance?.ShowInstancePopup("BOOSTER_INFO_03");
            return;
        }
        mInfo.IsBoostOn = isOn;
        popup.Refresh();
    }
}
