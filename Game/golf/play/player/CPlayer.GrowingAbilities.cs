namespace Plumefrolic;

/// <content>
/// Abilities that grow with time left over, with consecutive perfect shots, with the golfers of a side, or with the last hole.
/// </content>
public partial class CPlayer
{
    const int FriendGolferKey = -1;

    /// <summary>Seconds left over from the last turn. Saved with the round.</summary>
    float m_PrevTurnRemainTime
    {
        get => GetNetPlayer()?.mRoundingRecords.SpareTime ?? 0f;
        set => GetNetPlayer()?.mRoundingRecords.SpareTime = value;
    }

    /// <summary>
    /// The number of consecutive perfect shots. Putts don't interrupt the series, but a missed turn does. Saved with the round for each
    /// golfer.
    /// </summary>
    int m_nShotResultPerfectShotCounter
    {
        get => GetNetPlayer()?.mRoundingRecords.mPerfectShotsInARow.GetValueOrDefault(GolferKey) ?? 0;
        set => GetNetPlayer()?.mRoundingRecords.mPerfectShotsInARow[GolferKey] = value;
    }

    int GolferKey => m_bFriendChar ? FriendGolferKey : (int)mCharType;

    void CountPerfectShots(ShotResult shot)
    {
        shot.Record.mPerfectShotsBefore = m_nShotResultPerfectShotCounter;
        if (shot is { IsPutting: true, IsTimeOut: false }) return; // for a lost stroke, the other players' games don't know the club
        m_nShotResultPerfectShotCounter = shot.ImpactZone == eIMPACT_ZONE.PERFECT ? m_nShotResultPerfectShotCounter + 1 : 0;
    }
}
