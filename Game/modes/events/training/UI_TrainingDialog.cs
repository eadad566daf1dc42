namespace Plumefrolic;

/// <summary>A training round before it starts: its tasks, its holes and its golfers.</summary>
public sealed class UI_TrainingDialog : RoundPreviewPopup
{
    public Q4Text actName;
    public UIRect m_MissionScrollList;

    Act act = Act.NULL;

    public uint CurActId => act.mID;

    protected override eDeckType DeckType => eDeckType.training;

    /// <summary>No drive is required here; golfers who can reach the cup with one shot are only highlighted.</summary>
    protected override string RecommendedDriveKey => "TRAINING_DISTANCE";

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        act = Story.GetAct(metadata.Get("SetStageId", Act.NULL.mID));
        actName.text = $"{Training.GetCoursePlace(act)}. {CTextData.GetText(CStageData.Instance.GetStage(act.mStageId)?.mName ?? act.mName)}";
        List<UI_MissionItem> rows = UIUtil.ResizeChildren<UI_MissionItem>(m_MissionScrollList, act.mPlayerQuest.Count);
        for (int i = 0; i < act.mPlayerQuest.Count; i++)
        {
            rows[i].SetUI(act.mPlayerQuest[i].QuestDescription, act.mPlayerQuest[i].mClearConfirm);
            rows[i].SetRewardInfo((int)act.mPlayerQuest[i].mActReward);
        }
        SetStageInfo(act.mStageId);
        SetMemberInfo();
    }

    public override void RefreshRender(bool includeInactive)
    {
        base.RefreshRender(includeInactive);
        SetMemberInfo();
    }

    public void OnGameStart()
    {
        if (!Windows.CanPlayStage(act.mStageId)) return;
        Network.GAME_REQ_SINGLE_GAME_START((int)act.mID, Golfers.GetCharacterDeck(DeckType),
            eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TRAINING)
            .AwaitWithButtonDisabled(normalStartButton, onRefused: () => normalStartButton.Interactable = true);
    }
}

public static class TrainingWindows
{
    public static UIPopupBase? ShowTrainingEntrance(this UIWindowManager windows) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, nameof(UI_TrainingEntrance));

    public static UIPopupBase? ShowTrainingStageDialog(this UIWindowManager windows, uint act) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TrainingDialog", new Metadata { { "SetStageId", act } });

    /// <summary>Offers to unlock a course.</summary>
    public static UIPopupBase? ShowTrainingOpenInfoPopup(this UIWindowManager windows, CCourseOpenInfo course) =>
        ShowCourses(windows, new Metadata { { "course", course } });

    /// <summary>Shows newly unlocked courses.</summary>
    public static UIPopupBase? ShowTrainingOpenInfoPopup(this UIWindowManager windows, IReadOnlyList<CCourseOpenInfo> newCourses) =>
        ShowCourses(windows, new Metadata { { "courseList", newCourses } });

    static UIPopupBase? ShowCourses(UIWindowManager windows, Metadata metadata) =>
        windows.ShowMenuPopup(PathData.UI_PREFAB_PATH, "UI_TrainingInfoPopup", metadata);
}
