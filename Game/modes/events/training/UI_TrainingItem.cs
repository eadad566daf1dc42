namespace Plumefrolic;

/// <summary>A round of training: its tasks, and a star for each that is done.</summary>
public sealed class UI_TrainingItem : Component
{
    public Q4Text m_Number;
    public SceneObject[] m_StarImgArray;
    public Q4Text m_Name;
    public Q4Text m_Tasks;
    public Q4Text m_Button;
    public SceneObject stageClearImage;

    /// <summary>Covers the yellow of the button once the round has been played.</summary>
    public SceneObject m_Done;

    Act act;

    public void UpdateData(Act stage, int number)
    {
        act = stage;
        Object.Name = $"Stage{number}";
        int stars = TrainingManager.GetStars(stage);
        m_Number.text = $"{number}";
        UIUtil.ShowFirst(m_StarImgArray, stars);
        m_Name.TextKey = CStageData.Instance.GetStage(stage.mStageId)?.mName ?? stage.mName;
        m_Tasks.text = string.Join("\n", stage.mPlayerQuest.Select(static task => task.QuestDescription));
        stageClearImage.Active = stars == m_StarImgArray.Length;
        m_Done.Active = stars > 0;
        m_Button.TextKey = m_Done.Active ? "TRAINING_AGAIN" : "TRAINING_PLAY";
    }

    public void OnClick() => UIWindowManager.Instance?.ShowTrainingStageDialog(act.mID);
}
