using Q4.GAME;

namespace Plumefrolic;

/// <summary>Stroke play with a pass mark: a hole that isn't played well enough ends the round.</summary>
public class GameRuleHoleCut(eSCORE checkScore) : GameRuleSingleShort
{
    /// <summary>The worst score that still passes.</summary>
    public eSCORE CheckScore => checkScore;

    public bool IsCheckScore(eSCORE score) => score <= checkScore;

    public override bool EndsRoundEarly => CPlayerManager.MyPlayerInstance() is { } golfer && !IsCheckScore(golfer.GetCurHoleScore());

    /// <summary>How many holes the player has passed so far, each by its own par.</summary>
    public int GetSuccessHoleCount()
    {
        int count = 0;
        Records records = Room.m_tMyPlayer.mRoundingRecords.mRecords;
        for (byte hole = 1; records.GetHoleRecord(hole) is { } record; hole++)
            if (IsCheckScore(CUtil.GetScore(record.mShotCount, record.mPar))) count++;
        return count;
    }

    protected override void OnInitScenePlayer(byte holeIndex) => PreloadGolfers();
}
