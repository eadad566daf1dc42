/*
 * Shows the dragged picture or phrase at the pointer. Follow fills in the content only while the
 * object is inactive, so it must be deactivated before another emoticon is dragged, or the old one
 * stays visible.
 */
namespace Plumefrolic;

/// <summary>What is being dragged follows the pointer.</summary>
public sealed class UI_DraggedEmoticon : Component
{
    public Image m_Picture;
    public Q4Text m_Words;

    public void Follow(EmoticonData emoticon, PointerEvent pointer)
    {
        if (!Object.Active)
        {
            Object.Active = true;
            m_Picture.Object.Active = emoticon.type == eEMOTICON_TYPE.IMAGE;
            if (m_Picture.Object.Active) UIUtil.ShowPicture(emoticon.Picture, m_Picture);
            m_Words.text = CTextData.GetText(emoticon.text);
        }
        Rect.AnchoredPosition = pointer.In((UIRect)Transform.Parent!);
    }
}
