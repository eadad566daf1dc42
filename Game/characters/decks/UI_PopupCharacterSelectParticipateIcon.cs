namespace Plumefrolic;

/// <summary>A place in the order of play.</summary>
public sealed class UI_PopupCharacterSelectParticipateIcon : Component
{
    public Image m_imgFace;
    public Q4Text m_textOrder;

    /// <param name="golfer">NONE while the place is free.</param>
    public void Init(eCHAR_TYPE golfer, int place)
    {
        CharacterSlotData? slot = CharacterSlotManager.Instance.GetSlotInfo(golfer);
        m_imgFace.Object.Active = slot is not null;
        if (slot is not null) UIUtil.ChangeSprite("Icons/", slot.icon, m_imgFace);
        m_textOrder.TextKey = $"ORDER_{place}";
    }
}
