using Q4.GAME;

namespace Plumefrolic;

/// <content>Opponents that follow a recorded round, or whose scores are calculated hole by hole.</content>
public sealed partial class NetAIPlayer
{
    public enum NPC_SCORE_TYPE
    {
        eNPC_SCORE_TYPE_NORMAL = 0,
        eNPC_SCORE_TYPE_EASY = 1,
        eNPC_SCORE_TYPE_HARD = 2,
        eNPC_SCORE_TYPE_FIXEDSCORE = 3,
        eNPC_SCORE_TYPE_REPLAY = 4,

        /// <summary>Plays its own strokes, so their number isn't known in advance.</summary>
        eNPC_SCORE_TYPE_MAX = 5,
    }

    const int MaxHoles = 18;
    const int MinItems = 10;
    const int MaxItems = 30;

    public NPC_SCORE_TYPE m_eScoreType = NPC_SCORE_TYPE.eNPC_SCORE_TYPE_MAX;

    /// <summary>The planned strokes relative to par, and the bird points, indexed by the hole's number on its course.</summary>
    public readonly sbyte[] m_iHoleScore = new sbyte[MaxHoles];
    public readonly ushort[] m_iHoleBirdPoint = new ushort[MaxHoles];

    /// <summary>The probabilities of playing a hole one stroke better or worse than planned.</summary>
    public float m_fGoodPercent;
    public float m_fBadPercent;

    /// <summary>The strokes and points for the current hole.</summary>
    public byte m_nResultShotCount;
    public float m_nResultBirdPoint;

    /// <summary>Seconds until it strikes.</summary>
    public int m_nShotDelayTime;

    /// <summary>The index of its recording in the round's list; -1 for none.</summary>
    public int ReplayDataIndex { get; private set; } = -1;

    public bool IsReplayData => m_eScoreType == NPC_SCORE_TYPE.eNPC_SCORE_TYPE_REPLAY;

    /// <summary>An opponent whose scores are only calculated.</summary>
    public NetAIPlayer(long key, string name, NPC_SCORE_TYPE scoreType)
    {
        (userVexaKey, Name, m_eScoreType, aiPlayer) = (key, name, scoreType, true);
        SetDeckInfos([new PLAY_DECK_INFO { charType = eCHAR_TYPE.D01, level = 1, caddie = eCADDIE_TYPE.MAX }]);
    }

    public NetAIPlayer(StoryGolfer plan, int number) : this(plan.m_golfer, number)
    {
        m_eTeamType = plan.m_team;
        ApplyPlan(plan);
    }

    void ApplyPlan(StoryGolfer plan)
    {
        (m_eScoreType, IsAutoPlaying) = (NPC_SCORE_TYPE.eNPC_SCORE_TYPE_NORMAL, false);
        (m_fGoodPercent, m_fBadPercent) = (plan.m_good, plan.m_bad);
        plan.m_scores.CopyTo(m_iHoleScore, 0);
        plan.m_points.CopyTo(m_iHoleBirdPoint, 0);
    }

    /// <summary>An opponent that follows a recording.</summary>
    public NetAIPlayer(long key, ReplayRoundData round, int index) : this(key, round.NickName, NPC_SCORE_TYPE.eNPC_SCORE_TYPE_REPLAY)
    {
        (grade, matchLadderPoint) = (round.Grade, round.MatchLadderPoint);
        SetReplayAIPlayer(round, index, isContinue: false);
    }

    /// <summary>Draws the random number for a hole when it starts.</summary>
    public double NextRandom() => GetRandom = RandomSource.Shared.Range(0f, 1f);

    public double GetRandom { get; private set; }

    public void SetReplayAIPlayer(ReplayRoundData replayRoundData, int index, bool isContinue)
    {
        StartReplay(replayRoundData);
        if (isContinue) return;
        ReplayDataIndex = index;
        SetRecordedGolfers(replayRoundData.DeckInfo.DeckInfoList);
        SetRecordedBuffs(replayRoundData.BuffInfoList);
        SetRandomSpendItemForAI();
        Replays.SaveToFileForAI(replayRoundData, index);
    }

    /// <summary>
    /// Outside ranked matches, characters that the player doesn't have are replaced by a familiar one. In a match, only one golfer plays.
    /// </summary>
    void SetRecordedGolfers(List<PLAY_DECK_INFO> golfers)
    {
        int count = golfers.Count(static golfer => golfer.charType != eCHAR_TYPE.NONE);
        foreach (PLAY_DECK_INFO golfer in golfers)
            if (golfer.charType != eCHAR_TYPE.NONE && !Golfers.hasCharacterSlot(golfer.charType)
                && Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
                ReplayRoundData.ReplaceGolfer(golfer, eCHAR_TYPE.D01);
        bool isMatch = Room.IsMatchRule;
        deckInfos = [.. golfers];
        SetDeckSize(isMatch ? 1 : count);
    }

    /// <summary>
    /// Restores the recording after a restart. If it is gone, the opponent plays the remaining holes in par, so that the round can
    /// continue.
    /// </summary>
    void ResumeRecording(int index)
    {
        if (Replays.LoadFromFileForAI(index) is not { } recorded)
        {
            m_eScoreType = NPC_SCORE_TYPE.eNPC_SCORE_TYPE_FIXEDSCORE;
            return;
        }
        (ReplayDataIndex, m_eScoreType, Name) = (index, NPC_SCORE_TYPE.eNPC_SCORE_TYPE_REPLAY, recorded.NickName);
        SetReplayAIPlayer(recorded, index, isContinue: true);
    }

    void SetRandomSpendItemForAI() => SetSpendItemCount(Items.GetSpendItemScriptDic().Keys.Select(static id =>
        new SPEND_ITEM { spendId = id, spendCnt = RandomSource.Shared.Range(MinItems, MaxItems + 1) }));

    /// <summary>Ends the hole. If its score is only calculated, the strokes are added now.</summary>
    public override bool MakeHoleResult()
    {
        if (m_eScoreType == NPC_SCORE_TYPE.eNPC_SCORE_TYPE_MAX) return base.MakeHoleResult();
        if (Room.IsMatchRule)
        {
            base.MakeHoleResult();
            return false;
        }
        CTerrain terrain = CTerrain.Instance;
        Records records = mRoundingRecords.mRecords;
        byte hole = terrain.GetHoleIndex();
        if (records.GetHoleRecord(hole) is not null) return false;
        if ((records.GetLastShotRecord()?.mShotCount ?? 0) < m_nResultShotCount)
        {
            ShotRecord last = mRoundingRecords.CreateNextShotRecord(hole, (byte)terrain.GetParNumber());
            (last.mShotCount, last.mScore, last.mHoleOut) = (m_nResultShotCount, (sbyte)(m_nResultShotCount - last.mPar), true);
            records.PushShotRecord(last);
        }
        mRoundingRecords.mSpendRecords.FlushSpendItem();
        if (!records.HoleEnd(m_nResultBirdPoint)) return false;
        // no matter how far the recording had got
        if (IsReplayData && ReplayDataControlClass?.CurrentHoleRecordData is { } record)
            records.GetLastHoleRecord()!.mBirdPoint = record.mBirdPoint;
        return true;
    }
}
