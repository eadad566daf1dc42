namespace Plumefrolic;

/// <summary>A grade of such a lesson, with the golfer who played for it.</summary>
public sealed class UIRoundResultLearning_CutOut_Cell : Component
{
    public SceneObject m_SuccessObj;
    public SceneObject m_FailedObj;
    public Image m_Emoticon;
    public Q4Text m_Goal;

    /// <param name="holes">How many it takes; 0 if there is no such grade.</param>
    public void Initalize(int holes)
    {
        Object.Active = holes > 0;
        m_SuccessObj.Active = m_FailedObj.Active = m_Emoticon.Object.Active = false;
        m_Goal.text = CTextData.GetTextFormat("PLAY_QUEST_HOLES", holes);
    }

    public void SetUIChar(eCHAR_TYPE charType, bool success)
    {
        m_SuccessObj.Active = success;
        m_FailedObj.Active = !success;
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{charType}/{charType}_{(success ? "GRIN" : "SAD")}", m_Emoticon);
        m_Emoticon.Object.Active = true;
    }
}
