namespace Plumefrolic;

/// <summary>A message about the choice of golfers: what is still wrong, or the result.</summary>
public sealed class UI_TagError : Component
{
    public Q4Text m_TitleText;

    public void SetMessage(string msg) => m_TitleText.text = msg;
}
