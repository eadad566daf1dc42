using System.Numerics;

namespace Plumefrolic;

/// <summary>The cards of an online round. They may be more than there is room for: then the own one is scrolled into view.</summary>
public sealed class UI_NameCardGroupMulti : UINameCardGroupRanked<UI_NameCardMulti>
{
    ScrollView List => Object.Get<ScrollView>()!;

    protected override Transform CardRoot => List.Content;

    protected override void OnChanged()
    {
        base.OnChanged();
        SetMyPosition();
    }

    /// <summary>Below the next better one.</summary>
    public void SetMyPosition()
    {
        if (CardOf(Room.m_tMyPlayer.userVexaKey) is not { } card) return;
        float above = List.Content.Size.Y / Room.GetRealPlayerCount() * Math.Max(card.GetRank() - 2, 0);
        List.Offset = new Vector2(0f, MathF.Min(above, List.Range.Y));
    }
}
