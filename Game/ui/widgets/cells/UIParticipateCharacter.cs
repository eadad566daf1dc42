namespace Plumefrolic;

/// <summary>The face of a participating golfer, or an empty slot.</summary>
public sealed class UIParticipateCharacter : Component
{
    public Image charImg;

    /// <summary>Shown for a golfer borrowed from a friend.</summary>
    public SceneObject m_Friend;
    public SceneObject m_Empty;

    public eCHAR_TYPE CharType { get; private set; } = eCHAR_TYPE.NONE;

    public void SetUI(eCHAR_TYPE charType, bool isFriendCharacter)
    {
        CharType = charType;
        bool isEmpty = charType == eCHAR_TYPE.NONE;
        m_Empty.Active = isEmpty;
        charImg.Object.Active = !isEmpty;
        m_Friend.Active = isFriendCharacter && !isEmpty;
        if (!isEmpty) UIUtil.ShowGolferIcon(charType, charImg);
    }
}
