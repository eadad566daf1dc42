namespace Plumefrolic;

/// <summary>What the running act of the story, or a training round, asks of the player.</summary>
public sealed class UI_InGameQuestInfo : UIDrawer, IFollowsChanges
{
    public UIMissionLine[] textMission;

    static Act CurAct => Story.CurActInstance;

    /// <summary>Its place in the screen is shown and hidden; the list only keeps itself up to date.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            if (!value) return;
            UpdateQuestResult();
            ShowPanel(isShowPanel, isSkip: true, playSE: false, finishAction: null); // it may have been hidden on its way
        }
    }

    void IFollowsChanges.Refresh() => UpdateQuestResult();

    public void UpdateQuestResult()
    {
        for (int i = 0; i < textMission.Length; i++)
        {
            textMission[i].Object.Active = i < CurAct.mPlayerQuest.Count;
            if (i < CurAct.mPlayerQuest.Count)
                textMission[i].Show(CurAct.mPlayerQuest[i].QuestDescription, "", CurAct.mPlayerQuest[i].mClear ? true : null);
        }
    }

    public void ShowMissionPanel(bool isOn)
    {
        UpdateQuestResult();
        ShowPanel(isOn, isSkip: false, playSE: true, finishAction: null);
    }

    public override void OnClickShowPanel() => ShowMissionPanel(!isShowPanel);
}
