namespace Plumefrolic;

/// <summary>The face of a golfer who takes part, or an empty place that waits for one.</summary>
public sealed class UIParticipateCharacter : Component
{
    public Image charImg;

    /// <summary>Shown around a friend's golfer.</summary>
    public SceneObject m_Friend;
    public SceneObject m_Empty;

    public eCHAR_TYPE CharType { get; private set; } = eCHAR_TYPE.NONE;

    public void SetUI(eCHAR_TYPE charType, bool isFriendCharacter)
    {
        CharType = charType;
        bool isFree = charType == eCHAR_TYPE.NONE;
        m_Empty.Active = isFree;
        charImg.Object.Active = !isFree;
        m_Friend.Active = isFriendCharacter && !isFree;
        if (!isFree) UIUtil.ShowGolferIcon(charType, charImg);
    }
}
