namespace Plumefrolic;

/// <summary>One parameter of an event: a text from a template, or any object from code.</summary>
[TemplateRecord]
public sealed class MessageParam
{
    public MessageParamType m_ParamType;
    [Optional] public SceneObject? m_ParamGameObject;
    public string m_ParamText = "";
    public object? m_ParamObject;

    public MessageParam() { }

    public MessageParam(object? value) => (m_ParamType, m_ParamObject) = (MessageParamType.OBJECT, value);
}
