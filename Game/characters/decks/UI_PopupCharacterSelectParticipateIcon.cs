using System.Numerics;

namespace Plumefrolic;

/// <summary>A place in the order of play. Its golfer can be dragged to another one.</summary>
public sealed class UI_PopupCharacterSelectParticipateIcon : Component, IDragBegin, IDrag, IDragEnd
{
    public Image m_imgFace;
    public Q4Text m_textOrder;

    Vector2 initialPosition;
    Action<UI_PopupCharacterSelectParticipateIcon, Vector2>? droppedCallback;

    bool IsEmpty => !m_imgFace.Object.Active;

    /// <param name="golfer">NONE while the place is free.</param>
    /// <param name="onDropped">Receives the position on the screen where the middle of the golfer's face was dropped; null if the golfer
    /// can't be moved.</param>
    public void Init(eCHAR_TYPE golfer, int orderNumber, Action<UI_PopupCharacterSelectParticipateIcon, Vector2>? onDropped)
    {
        droppedCallback = onDropped;
        CharacterSlotData? slot = Golfers.GetSlotInfo(golfer);
        m_imgFace.Object.Active = slot is not null;
        if (slot is not null) UIUtil.ChangeSprite("Icons/", slot.icon, m_imgFace);
        m_textOrder.TextKey = $"ORDER_{orderNumber}";
    }

    /// <summary>The distance to the middle of a face, given in pixels; null if the face doesn't touch this place.</summary>
    public float? DistanceTo(Vector2 facePosition)
    {
        Vector2 offset = Vector2.Abs(UISpace.GetCenterPixel(Object.Rect) - facePosition) / UISpace.Scale,
            touchRange = (Object.Rect.Size + m_imgFace.Rect.Size) / 2f;
        return offset.X < touchRange.X && offset.Y < touchRange.Y ? offset.Length() : null;
    }

    /// <summary>Draws the dragged golfer above the others.</summary>
    public void OnDragBegin(PointerEvent pointer)
    {
        initialPosition = m_imgFace.Rect.AnchoredPosition;
        m_imgFace.Transform.SetParent(Transform.Parent!.Parent);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (!IsEmpty) m_imgFace.Rect.AnchoredPosition += new Vector2(pointer.Delta.X, -pointer.Delta.Y) / UISpace.Scale;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        Vector2 facePosition = UISpace.GetCenterPixel(m_imgFace.Rect);
        m_imgFace.Transform.SetParent(Transform, keepWorld: false);
        m_imgFace.Transform.SiblingIndex = 0; // below the number
        m_imgFace.Rect.AnchoredPosition = initialPosition;
        if (!IsEmpty) droppedCallback?.Invoke(this, facePosition);
    }
}
