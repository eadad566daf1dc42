namespace Plumefrolic;

/// <summary>The tasks of the current act of the story, or of a training round.</summary>
public sealed class UI_InGameQuestInfo : UIDrawer, IRefreshable
{
    public UIMissionLine[] textMission;

    static Act CurAct => Story.CurActInstance;

    /// <summary>The list is hidden together with its parent, so this only updates it.</summary>
    public override bool IsActive
    {
        get => base.IsActive;
        set
        {
            if (!value) return;
            UpdateQuestResult();
            ShowPanel(isShowPanel, isSkip: true, playSE: false, finishAction: null); // its animation may have been interrupted
        }
    }

    void IRefreshable.Refresh() => UpdateQuestResult();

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
