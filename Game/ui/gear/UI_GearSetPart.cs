/*
 * Draws one slot of the set from its state alone: VOID hides it, NONE fades the icon, HAVE and
 * EQUIP show their marks.
 */
namespace Plumefrolic;

/// <summary>One of the seven pieces of a set.</summary>
public sealed class UI_GearSetPart : Component
{
    public ITEM_TYPE m_Type;
    public Image m_ImgIcon;
    public SceneObject m_HaveSetItem;
    public SceneObject m_EquipMark;

    public void Show(string icon, eGEAR_SETITEM_STATE state)
    {
        Object.Active = state != eGEAR_SETITEM_STATE.VOID;
        UIUtil.ChangeSprite("Icons/", icon, m_ImgIcon);
        m_ImgIcon.Color = Color.White.WithAlpha(state == eGEAR_SETITEM_STATE.NONE ? 0.35f : 1f);
        m_HaveSetItem.Active = state == eGEAR_SETITEM_STATE.HAVE;
        // States above EQUIP get the mark too, although UI_GearSetInfo counts only EQUIP itself as
        // worn.
        m_EquipMark.Active = state >= eGEAR_SETITEM_STATE.EQUIP;
    }
}
