using Q4.GAME;

namespace Plumefrolic;

/// <summary>The holes of a match, a column each.</summary>
public sealed class UILeaderBoardMatchResult : Component
{
    public UILeaderBoardMatchResultSlot m_Slot;

    public void SetResult(NetPlayer myPlayer, NetPlayer otherPlayer)
    {
        CStage stage = CTerrain.Instance.mCurStage;
        (Records mine, Records theirs) = (myPlayer.mRoundingRecords.mRecords, otherPlayer.mRoundingRecords.mRecords);
        int holes = Math.Max(stage.HoleCount, mine.GetHoleRecordCount());
        List<UILeaderBoardMatchResultSlot> slots = UIUtil.ResizeChildren<UILeaderBoardMatchResultSlot>(m_Slot.Transform.Parent!, holes);
        for (int i = 0; i < holes; i++)
        {
            UIScoreRow.SetColumn(slots[i].Rect, i, holes);
            slots[i].SetHoleNumber(stage.GetHoleByIndex(i + 1)?.mHoleNumber);
            bool isOver = i < Room.MatchHolesOver;
            slots[i].SetResultRecord(isOver ? mine.HoleRecordsList[i].mHoleResult : null,
                isOver ? theirs.HoleRecordsList[i].mHoleResult : null);
            bool isDistanceKnown = isOver && i == holes - 1 && stage.IsExtraHole(i + 1); // earlier distances are no longer known
            slots[i].SetBirdpoint(isDistanceKnown ? DistanceOf(myPlayer) : "", isDistanceKnown ? DistanceOf(otherPlayer) : "");
        }
    }

    static string DistanceOf(NetPlayer player) => player.mRoundingRecords.mRecords.GetLastHoleRecord() is { mHoleOut: true }
        ? CTextData.GetText("MATCH_HOLED")
        : UIHoleResultInfoMatch.GolferOf(player) is { } golfer
            ? Units.GetDistanceString(UIHoleResultInfoMatch.DistanceLeft(golfer), "0.0") : "";
}
