namespace Plumefrolic;

/// <summary>A place for a chosen helper. Clicking removes the golfer.</summary>
public sealed class UITeamActivitySelectedCharacterItem : Component
{
    public Image m_selectedCharacter;
    public SceneObject m_Empty;

    UITeamActivityCharacterInfoItem? helper;

    public eCHAR_TYPE SelectedCharacter => helper?.CharacterType ?? eCHAR_TYPE.NONE;

    /// <param name="golfer">Null for an empty place.</param>
    public void Show(UITeamActivityCharacterInfoItem? golfer)
    {
        helper = golfer;
        m_selectedCharacter.Object.Active = golfer is not null;
        m_Empty.Active = golfer is null;
        if (golfer is not null) UIUtil.ShowGolferIcon(golfer.CharacterType, m_selectedCharacter);
    }

    public void OnClickCancel() => helper?.OnClickCharacter();
}
