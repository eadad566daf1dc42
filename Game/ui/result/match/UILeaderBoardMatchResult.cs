using Q4.GAME;

namespace Plumefrolic;

/// <summary>The holes of a match, a column each.</summary>
public sealed class UILeaderBoardMatchResult : Component
{
    public UILeaderBoardMatchResultSlot m_Slot;

    public void SetResult(NetPlayer myPlayer, NetPlayer otherPlayer)
    {
        CStage stage = Terrain.mCurStage;
        (Records ownRecords, Records otherRecords) = (myPlayer.mRoundingRecords.mRecords, otherPlayer.mRoundingRecords.mRecords);
        int holeCount = Math.Max(stage.HoleCount, ownRecords.GetHoleRecordCount());
        List<UILeaderBoardMatchResultSlot> slots = UIUtil.ResizeChildren<UILeaderBoardMatchResultSlot>(m_Slot.Transform.Parent!, holeCount);
        for (int i = 0; i < holeCount; i++)
        {
            UIScoreRow.SetColumn(slots[i].Rect, i, holeCount);
            slots[i].SetHoleNumber(stage.GetHoleByIndex(i + 1)?.mHoleNumber);
            bool isOver = i < Room.MatchHolesFinished;
            slots[i].SetResultRecord(isOver ? ownRecords.HoleRecordsList[i].mHoleResult : null,
                isOver ? otherRecords.HoleRecordsList[i].mHoleResult : null);
            bool isDistanceKnown = isOver && i == holeCount - 1 && stage.IsExtraHole(i + 1); // earlier distances are no longer known
            slots[i].SetBirdpoint(isDistanceKnown ? GetDistanceText(myPlayer) : "", isDistanceKnown ? GetDistanceText(otherPlayer) : "");
        }
    }

    static string GetDistanceText(NetPlayer player) => player.mRoundingRecords.mRecords.GetLastHoleRecord() is { mHoleOut: true }
        ? CTextData.GetText("MATCH_HOLED")
        : UIHoleResultInfoMatch.GetGolfer(player) is { } golfer
            ? DistanceUnits.GetDistanceString(UIHoleResultInfoMatch.GetDistanceToHole(golfer), "0.0") : "";
}
