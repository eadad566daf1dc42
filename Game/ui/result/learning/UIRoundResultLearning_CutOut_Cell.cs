namespace Plumefrolic;

/// <summary>A hole of such a lesson, with the golfer who played it.</summary>
public sealed class UIRoundResultLearning_CutOut_Cell : Component
{
    public SceneObject m_SuccessObj;
    public SceneObject m_FailedObj;
    public Image m_Emoticon;

    public void Initalize() => m_SuccessObj.Active = m_FailedObj.Active = m_Emoticon.Object.Active = false;

    public void SetUIChar(eCHAR_TYPE charType, bool success)
    {
        m_SuccessObj.Active = success;
        m_FailedObj.Active = !success;
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{charType}/{charType}_{(success ? "GRIN" : "SAD")}", m_Emoticon);
        m_Emoticon.Object.Active = true;
    }
}
