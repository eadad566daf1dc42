using System.Globalization;

namespace Plumefrolic;

/// <summary>Shows why a kind of reward was multiplied in the last round: bonus periods, boosters, or a caddie's mission.</summary>
public sealed class UIRewardMarks : Component
{
    public eBOOSTER_REWARD_TYPE m_Reward;
    public SceneObject mHotTimeObject;
    public Q4Text mHotTimeMultiText;
    public SceneObject mBoosterObject;
    public Q4Text mBoosterMultiText;
    public SceneObject mCaddieMissionObject;
    public Q4Text mCaddieMissionMultiText;

    /// <summary>The caddie whose mission was fulfilled.</summary>
    public Image mCaddieFace;

    protected override void OnEnabled()
    {
        ShowRate(eREWARD_APPLY_TYPE.HOTTIME, mHotTimeObject, mHotTimeMultiText);
        ShowRate(eREWARD_APPLY_TYPE.BOOSTER, mBoosterObject, mBoosterMultiText);
        ShowRate(eREWARD_APPLY_TYPE.CADDIE_MISSION, mCaddieMissionObject, mCaddieMissionMultiText);
        if (CPlayerManager.MyPlayerInstance() is { } golfer) UI_InGameCaddieMission.ShowFace(golfer, mCaddieFace);
    }

    void ShowRate(eREWARD_APPLY_TYPE applied, SceneObject mark, Q4Text rateText)
    {
        float? rate = BoosterDataManager.Instance.GetRate(applied, m_Reward);
        mark.Active = rate is not null;
        rateText.text = string.Create(CultureInfo.InvariantCulture, $"x{rate}");
    }
}
