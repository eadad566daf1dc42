namespace Plumefrolic;

/// <summary>A place for somebody who helps. A touch sends him back.</summary>
public sealed class UITeamActivitySelectedCharacterItem : Component
{
    public Image m_selectedCharacter;
    public SceneObject m_Empty;

    Action? deselect;

    public eCHAR_TYPE SelectedCharacter { get; private set; } = eCHAR_TYPE.NONE;

    public void Show(eCHAR_TYPE golfer, Action? onDeselect)
    {
        (SelectedCharacter, deselect) = (golfer, onDeselect);
        m_selectedCharacter.Object.Active = golfer != eCHAR_TYPE.NONE;
        m_Empty.Active = golfer == eCHAR_TYPE.NONE;
        if (golfer != eCHAR_TYPE.NONE) UIUtil.ShowGolferIcon(golfer, m_selectedCharacter);
    }

    public void OnClickCancel() => deselect?.Invoke();
}
