namespace Plumefrolic;

/// <summary>The face of the golfer who works with an item.</summary>
public sealed class UITeamActivityEquipCharacter : Component
{
    public Image m_equipCharacterImage;

    /// <summary>NONE for nobody.</summary>
    public eCHAR_TYPE EquipCharacterType
    {
        set
        {
            Object.Active = value != eCHAR_TYPE.NONE;
            if (Object.Active) UIUtil.ShowGolferIcon(value, m_equipCharacterImage);
        }
    }
}
