namespace Plumefrolic;

/// <summary>A task, whether it is done, and possibly its reward.</summary>
public sealed class UI_MissionItem : Component
{
    public Q4Text m_Text;
    public SceneObject mStarClearIcon;

    /// <summary>Hidden for a task without a reward.</summary>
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

    /// <summary>Plays the animation of the star when the player sees it for the first time.</summary>
    public void PlayStarAnimation() => mStarClearIcon.Get<ClipPlayer>()?.Play("BADGE_OPEN");

    /// <param name="itemId">0 for no reward.</param>
    public void SetRewardInfo(int itemId)
    {
        if (mRewardIcon is null) return;
        mRewardIcon.Object.Active = itemId != 0;
        if (itemId == 0) return;
        mRewardIcon.Color = Color.White; // items have their own colours
        UIUtil.ShowItemIcon(eITEM_TYPE.SPEND, itemId, mRewardIcon);
        CUtil.SetMiniTooltipLauncher(mRewardIcon.Object.Get<UIMiniTooltipLauncher>(), eITEM_TYPE.SPEND, itemId);
    }
}
