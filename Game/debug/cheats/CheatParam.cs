namespace Plumefrolic;

/// <summary>An input field for a parameter of a cheat.</summary>
public sealed class CheatParam : Component
{
    public Q4Text m_Title;
    public Q4Text m_Help;
    public Q4InputField m_Input;

    public void SetMethod(string name, string help)
    {
        (m_Title.text, m_Input.Content) = (name + ":", "");
        m_Help.text = help == "" ? "cheat value" : help;
    }
}
