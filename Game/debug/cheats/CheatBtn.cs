namespace Plumefrolic;

/// <summary>A folder or a cheat in the testers' window.</summary>
public sealed class CheatBtn : Component
{
    public Q4Text m_Name;

    Action select = static () => { };

    public void SetInfo(string name, Action selected) => (m_Name.text, select) = (name, selected);

    public void Select() => select();
}
