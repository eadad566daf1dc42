namespace Plumefrolic;

/// <summary>One of the golfers at the end of such a lesson, glad or sad about a hole.</summary>
public sealed class UIRoundResultLearning_CutOut_Cell : Component
{
    public SceneObject m_SuccessObj;
    public SceneObject m_FailedObj;
    public Image m_Golfer;
    public Image m_Emoticon;

    public void Initalize() => m_SuccessObj.Active = m_FailedObj.Active = m_Golfer.Object.Active = m_Emoticon.Object.Active = false;

    /// <summary>A golfer's first emoticon expresses joy, and the second one grief.</summary>
    public void SetUIChar(eCHAR_TYPE charType, bool success)
    {
        m_SuccessObj.Active = success;
        m_FailedObj.Active = !success;
        UIUtil.ChangeSprite($"{PathData.UI_PATH}TALK/{charType}/{charType}_{(success ? "GRIN" : "SAD")}", m_Golfer);
        m_Golfer.Object.Active = true;
        if (Emoticons.GetAllEmoticon(charType).ElementAtOrDefault(success ? 0 : 1) is not { } emoticon) return;
        UIUtil.ShowPicture(emoticon.Picture, m_Emoticon);
        m_Emoticon.Object.Active = true;
    }
}
