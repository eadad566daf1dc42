namespace Plumefrolic;

/// <content>Abilities that grow: with time to spare, with perfect shots in a row, with the golfers of a side, with the last hole.</content>
public partial class CPlayer
{
    const int Guest = -1;

    /// <summary>Seconds that were left of the last turn. The round keeps them, too.</summary>
    float m_PrevTurnRemainTime
    {
        get => GetNetPlayer()?.mRoundingRecords.SpareTime ?? 0f;
        set => GetNetPlayer()?.mRoundingRecords.SpareTime = value;
    }

    /// <summary>Perfect shots in a row; putts don't break it, but a missed turn does. The round keeps them for each golfer.</summary>
    int m_nShotResultPerfectShotCounter
    {
        get => GetNetPlayer()?.mRoundingRecords.mPerfectShotsInARow.GetValueOrDefault(PlaceInRound) ?? 0;
        set => GetNetPlayer()?.mRoundingRecords.mPerfectShotsInARow[PlaceInRound] = value;
    }

    int PlaceInRound => m_bFriendChar ? Guest : (int)mCharType;

    void CountPerfectShots(ShotResult shot)
    {
        shot.Record.mPerfectShotsBefore = m_nShotResultPerfectShotCounter;
        if (shot is { IsPutting: true, IsTimeOut: false }) return; // of a lost stroke, the others' games don't know the club
        m_nShotResultPerfectShotCounter = shot.Zone == eIMPACT_ZONE.PERFECT ? m_nShotResultPerfectShotCounter + 1 : 0;
    }
}
