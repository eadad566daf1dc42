using System.Numerics;

namespace Plumefrolic;

/// <summary>The cards of an online round. If there are too many for the screen, the list scrolls to the player's own card.</summary>
public sealed class UI_NameCardGroupMulti : UINameCardGroupRanked<UI_NameCardMulti>
{
    ScrollView List => Object.Get<ScrollView>()!;

    protected override Transform CardRoot => List.Content;

    protected override void OnChanged()
    {
        base.OnChanged();
        SetMyPosition();
    }

    /// <summary>Scrolls so that the next better card stays visible.</summary>
    public void SetMyPosition()
    {
        if (FindCard(Room.m_tMyPlayer.userVexaKey) is not { } card) return;
        float offset = List.Content.Size.Y / Room.GetRealPlayerCount() * Math.Max(card.GetRank() - 2, 0);
        List.Offset = new Vector2(0f, MathF.Min(offset, List.Range.Y));
    }
}
