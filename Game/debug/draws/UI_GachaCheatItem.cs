namespace Plumefrolic;

/// <summary>A box in the testers' list.</summary>
public sealed class UI_GachaCheatItem : Component
{
    public Q4Text m_title;

    Action select = static () => { };

    public void Show(int gachaId, string title, Action<int, string> chosen) =>
        (m_title.text, select) = (title, () => chosen(gachaId, title));

    public void Select() => select();
}
