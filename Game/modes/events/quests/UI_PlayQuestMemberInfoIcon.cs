using System.Numerics;

namespace Plumefrolic;

/// <summary>A golfer for a task, with the length of the drives. Dropping one golfer on another swaps their turns.</summary>
public sealed class UI_PlayQuestMemberInfoIcon : Component, IDragBegin, IDrag, IDragEnd
{
    public Image imgCharacter;
    public Q4Text characterDistanceText;

    /// <summary>The golfer's place in the order of play, where that counts.</summary>
    [Optional] public SceneObject? m_Order;
    [Optional] public Q4Text? m_OrderText;

    /// <summary>Leads from the previous golfer to this one.</summary>
    [Optional] public SceneObject? m_Arrow;
    public Color m_Enough;
    public Color m_TooShort;

    RoundPreviewPopup popup;
    Vector2 restPosition;

    public eCHAR_TYPE CharacterType { get; private set; } = eCHAR_TYPE.NONE;

    /// <summary>The length of a drive in whole metres, as displayed, so that it agrees with the check.</summary>
    int DriveDistance => Golfers.GetCharacterStat(CharacterType)[(int)eABILITY_TYPE.POWER] / CharacterStats.Point;

    /// <param name="turn">0 where golfers have no turns.</param>
    public void SetInfo(eCHAR_TYPE golfer, RoundPreviewPopup owner, int turn)
    {
        (CharacterType, popup) = (golfer, owner);
        bool isEmpty = golfer == eCHAR_TYPE.NONE;
        m_Order?.Active = turn > 0 && !isEmpty;
        m_Arrow?.Active = turn > 1 && !isEmpty;
        m_OrderText?.text = CUtil.GetOrdinalNumber(Math.Max(turn, 1));
        if (isEmpty) UIUtil.ChangeSprite("Icons/", "plus", imgCharacter);
        else UIUtil.ShowGolferIcon(golfer, imgCharacter);
        characterDistanceText.text = isEmpty ? "-" : DistanceUnits.GetDistanceString(DriveDistance);
    }

    /// <summary>Whether the golfer's drive reaches this distance.</summary>
    public bool CheckDistance(int requiredDistance)
    {
        bool isEnough = DriveDistance >= requiredDistance;
        characterDistanceText.Color = isEnough ? m_Enough : m_TooShort;
        return isEnough;
    }

    public void OnClick() => popup.OnClickCharacterSet();

    /// <summary>Draws the dragged golfer above the others.</summary>
    public void OnDragBegin(PointerEvent pointer)
    {
        pointer.Clickable = false;
        restPosition = imgCharacter.Rect.AnchoredPosition;
        imgCharacter.Transform.SetParent(popup.Transform);
    }

    /// <summary>The face follows the pointer.</summary>
    public void OnDrag(PointerEvent pointer)
    {
        if (CharacterType != eCHAR_TYPE.NONE)
            imgCharacter.Rect.AnchoredPosition += new Vector2(pointer.Delta.X, -pointer.Delta.Y) / UISpace.Scale;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        imgCharacter.Transform.SetParent(Transform, keepWorld: false);
        imgCharacter.Transform.SiblingIndex = 0; // below the number
        imgCharacter.Rect.AnchoredPosition = restPosition;
        for (Transform? target = pointer.Target?.Transform; target is not null; target = target.Parent)
            if (target.Object.Get<UI_PlayQuestMemberInfoIcon>() is { } otherIcon && otherIcon != this)
                popup.ChangeOrder(CharacterType, otherIcon.CharacterType);
    }
}
