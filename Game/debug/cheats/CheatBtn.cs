namespace Plumefrolic;

/// <summary>A folder or a cheat in the testers' window.</summary>
public sealed class CheatBtn : Component
{
    public Q4Text m_Name;

    Action clickAction = static () => { };

    public void SetInfo(string name, Action onSelected) => (m_Name.text, clickAction) = (name, onSelected);

    public void Select() => clickAction();
}
