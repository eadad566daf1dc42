namespace Plumefrolic;

/// <summary>One task and whether it is done, perhaps with what it pays.</summary>
public sealed class UI_MissionItem : Component
{
    public Q4Text m_Text;
    public SceneObject mStarClearIcon;

    /// <summary>Hidden for a task that pays nothing.</summary>
    [Optional] public Image? mRewardIcon;
    [Optional] public SceneObject? mRewardClear;

    public Color m_OnInk;
    public Color m_OffInk;

    public void SetUI(string missionText, bool isClear)
    {
        m_Text.text = missionText;
        m_Text.Color = isClear ? m_OnInk : m_OffInk;
        mStarClearIcon.Active = isClear;
        mRewardClear?.Active = isClear;
    }

    /// <summary>The player sees its star for the first time.</summary>
    public void SpringUp() => mStarClearIcon.Get<ClipPlayer>()?.Play("BADGE_OPEN");

    /// <param name="itemId">0 for nothing.</param>
    public void SetRewardInfo(int itemId)
    {
        if (mRewardIcon is null) return;
        mRewardIcon.Object.Active = itemId != 0;
        if (itemId == 0) return;
        mRewardIcon.Color = Color.White; // things have colours of their own
        UIUtil.ShowItemIcon(eITEM_TYPE.SPEND, itemId, mRewardIcon);
        CUtil.SetMiniTooltipLauncher(mRewardIcon.Object.Get<UIMiniTooltipLauncher>(), eITEM_TYPE.SPEND, itemId);
    }
}
