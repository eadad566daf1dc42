namespace Plumefrolic;

/// <summary>An event that is defined in a template.</summary>
[TemplateRecord]
public sealed class Message
{
    public string m_Message = "";
    public float m_Delay;
    public List<MessageParam> m_Param = [];

    public void Send() => MessageQueue.SendEvent(m_Message, m_Delay, [.. m_Param]);
}
