using System.Numerics;

namespace Plumefrolic;

/// <summary>The cards of an online round. They may be more than there is room for: then the own one is scrolled into view.</summary>
public sealed class UI_NameCardGroupMulti : UINameCardGroupRanked<UI_NameCardMulti>
{
    public UIRect mParentContentObject;

    protected override Transform CardRoot => mParentContentObject;

    protected override void OnChanged()
    {
        base.OnChanged();
        SetMyPosition();
    }

    /// <summary>Below the next better one.</summary>
    public void SetMyPosition()
    {
        if (CardOf(Room.m_tMyPlayer.userVexaKey) is not { } card) return;
        float height = card.Rect.Size.Y * Math.Clamp(card.GetRank() - 2, 0, Room.PlayerCount);
        mParentContentObject.AnchoredPosition = new Vector2(mParentContentObject.AnchoredPosition.X, height);
    }
}
