namespace Plumefrolic;

/// <summary>A quest of a training round: open, just completed with its reward, or completed earlier.</summary>
public sealed class UIResultMissionInfoSlot : Component
{
    public Q4Text missionDesc;
    public SceneObject missionCompleteStar;
    public SceneObject missionRewardObject;
    public SceneObject missionRewardClear;
    public Color clearTextColor;
    public Color failTextColor;

    public void SetUI(QuestData quest, bool isNew)
    {
        Object.Active = true;
        missionDesc.text = quest.QuestDescription;
        missionDesc.Color = quest.mClearConfirm ? clearTextColor : failTextColor;
        missionCompleteStar.Active = quest.mClearConfirm;
        missionRewardObject.Active = quest.mClearConfirm && isNew;
        missionRewardClear.Active = quest.mClearConfirm && !isNew;
    }
}
