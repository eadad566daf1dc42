namespace Plumefrolic;

/// <summary>A box in the testers' list.</summary>
public sealed class UI_GachaCheatItem : Component
{
    public Q4Text m_title;

    Action clickAction = static () => { };

    public void Show(int gachaId, string title, Action<int, string> onChosen) =>
        (m_title.text, clickAction) = (title, () => onChosen(gachaId, title));

    public void Select() => clickAction();
}
