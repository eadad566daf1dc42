using System.Numerics;

namespace Plumefrolic;

/// <summary>The menu of a note on the board. A click beside it closes it.</summary>
public sealed class UI_ClanNoticeBubble : UIPopupBase
{
    /// <summary>The distance from the lower edge of the note. The menu covers the author, but never the text.</summary>
    const float DistanceFromEdge = 20f;

    public UIRect m_bubbleObj;
    public Q4Button m_deleteObj;

    ClubNoticeChatData m_chatData;

    /// <param name="paper">The note on the board at which the menu opens.</param>
    public void Setup(UIRect paper, ClubNoticeChatData note)
    {
        m_chatData = note;
        Vector3 point = Rect.ToLocalPoint(paper.ToWorldPoint(new Vector3(paper.Bounds.Center.X, paper.Bounds.Y + DistanceFromEdge, 0f)));
        m_bubbleObj.AnchoredPosition = new Vector2(point.X, point.Y) - Rect.Bounds.Center;
        m_deleteObj.Interactable = Q4.ClanNoticeManager.IsPossibleDelete(note);
    }

    public void OnClickProfile()
    {
        OnClose();
        Q4.ClanManager.OpenProfile(m_chatData.Note.Player, m_chatData.Note.Author);
    }

    public void OnClickDelete()
    {
        OnClose();
        Network.GAME_REQ_CLUB_BOARD_MESSAGE_UPDATE("", m_chatData.SlotId).Await();
    }
}
