namespace Plumefrolic;

/// <summary>Asks whether a report may be mailed, and says thank you afterwards.</summary>
public sealed class UILogReportUser : UIPopupBase
{
    public SceneObject m_AskObject;
    public Q4Text m_AskText;
    public SceneObject m_SendingObject;
    public SceneObject m_ResultObject;

    public override void OnEnter(Metadata? metadata)
    {
        base.OnEnter(metadata);
        m_AskText.TextKey = LogReportManager.Instance is { HasAttachments: true } ? "LOG_REPORT_ASK" : "LOG_REPORT_ASK_WORDS";
        Show(m_AskObject);
    }

    void Show(SceneObject visibleObject)
    {
        m_AskObject.Active = visibleObject == m_AskObject;
        m_SendingObject.Active = visibleObject == m_SendingObject;
        m_ResultObject.Active = visibleObject == m_ResultObject;
    }

    void OnClickSend()
    {
        Show(m_SendingObject);
        LogReportManager.Instance?.SendMail(OnSendComplete);
    }

    /// <summary>By now the player may have closed the popup, or it may show another question.</summary>
    void OnSendComplete()
    {
        if (!Object.Destroyed && m_SendingObject.Active) Show(m_ResultObject);
    }

    void OnClickClose() => OnClose();
}
