namespace Plumefrolic;

/// <summary>What is still wrong with a choice of golfers, or what comes of it.</summary>
public sealed class UI_TagError : Component
{
    public Q4Text m_TitleText;

    public void SetMessage(string msg) => m_TitleText.text = msg;
}
