using Q4.GAME;

namespace Plumefrolic;

/// <content>Opponents that play a recorded round, or whose score is reckoned hole by hole.</content>
public sealed partial class NetAIPlayer
{
    public enum NPC_SCORE_TYPE
    {
        eNPC_SCORE_TYPE_NORMAL = 0,
        eNPC_SCORE_TYPE_EASY = 1,
        eNPC_SCORE_TYPE_HARD = 2,
        eNPC_SCORE_TYPE_FIXEDSCORE = 3,
        eNPC_SCORE_TYPE_REPLAY = 4,

        /// <summary>It plays its own strokes, and nobody knows how many it will take.</summary>
        eNPC_SCORE_TYPE_MAX = 5,
    }

    const int MostHoles = 18;
    const int LeastItems = 10;
    const int MostItems = 30;

    public NPC_SCORE_TYPE m_eScoreType = NPC_SCORE_TYPE.eNPC_SCORE_TYPE_MAX;

    /// <summary>The plan for each hole, by its number on the course: strokes relative to par, and bird points.</summary>
    public readonly sbyte[] m_iHoleScore = new sbyte[MostHoles];
    public readonly ushort[] m_iHoleBirdPoint = new ushort[MostHoles];

    /// <summary>How likely a hole goes a stroke better, or worse, than planned.</summary>
    public float m_fGoodPercent;
    public float m_fBadPercent;

    /// <summary>What the hole in play will come to.</summary>
    public byte m_nResultShotCount;
    public float m_nResultBirdPoint;

    /// <summary>Seconds until it strikes.</summary>
    public int m_nShotDelayTime;

    /// <summary>Which recording it plays, by its place in the round's list; -1 for none.</summary>
    public int ReplayDataIndex { get; private set; } = -1;

    public bool IsReplayData => m_eScoreType == NPC_SCORE_TYPE.eNPC_SCORE_TYPE_REPLAY;

    /// <summary>An opponent whose holes are only reckoned.</summary>
    public NetAIPlayer(long key, string name, NPC_SCORE_TYPE scoreType)
    {
        (userVexaKey, Name, m_eScoreType, aiPlayer) = (key, name, scoreType, true);
        SetDeckInfos([new PLAY_DECK_INFO { charType = eCHAR_TYPE.D01, level = 1, caddie = eCADDIE_TYPE.MAX }]);
    }

    public NetAIPlayer(StoryGolfer plan, int number) : this(plan.m_golfer, number)
    {
        m_eTeamType = plan.m_team;
        Follow(plan);
    }

    void Follow(StoryGolfer plan)
    {
        (m_eScoreType, IsAutoPlaying) = (NPC_SCORE_TYPE.eNPC_SCORE_TYPE_NORMAL, false);
        (m_fGoodPercent, m_fBadPercent) = (plan.m_good, plan.m_bad);
        plan.m_scores.CopyTo(m_iHoleScore, 0);
        plan.m_points.CopyTo(m_iHoleBirdPoint, 0);
    }

    /// <summary>An opponent that plays as somebody once has.</summary>
    public NetAIPlayer(long key, ReplayRoundData round, int index) : this(key, round.NickName, NPC_SCORE_TYPE.eNPC_SCORE_TYPE_REPLAY)
    {
        (grade, matchLadderPoint) = (round.Grade, round.MatchLadderPoint);
        SetReplayAIPlayer(round, index, isContinue: false);
    }

    /// <summary>The luck of a hole, drawn when it begins.</summary>
    public double NextRandom() => GetRandom = RandomSource.Shared.Range(0f, 1f);

    public double GetRandom { get; private set; }

    public void SetReplayAIPlayer(ReplayRoundData replayRoundData, int index, bool isContinue)
    {
        Replay(replayRoundData);
        if (isContinue) return;
        ReplayDataIndex = index;
        BringGolfers(replayRoundData.DeckInfo.DeckInfoList);
        BringTreats(replayRoundData.BuffInfoList);
        SetRandomSpendItemForAI();
        Replays.SaveToFileForAI(replayRoundData, index);
    }

    /// <summary>
    /// Only in ranked matches anybody may come; elsewhere they are golfers that the player knows. In a match one golfer plays.
    /// </summary>
    void BringGolfers(List<PLAY_DECK_INFO> golfers)
    {
        int count = golfers.Count(static golfer => golfer.charType != eCHAR_TYPE.NONE);
        foreach (PLAY_DECK_INFO golfer in golfers)
            if (golfer.charType != eCHAR_TYPE.NONE && !Golfers.hasCharacterSlot(golfer.charType)
                && Room.SingleGameMode != eSINGLE_GAME_MODE.SINGLE_GAME_MODE_AI_MATCH)
                ReplayRoundData.Dress(golfer, eCHAR_TYPE.D01);
        bool match = Room.IsMatchRule;
        deckInfos = [.. golfers];
        SetDeckSize(match ? 1 : count);
    }

    /// <summary>
    /// After a break. An opponent whose recording is gone plays the rest of its holes in par: the round is worth more than that.
    /// </summary>
    void TakeUpRecording(int index)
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
        new SPEND_ITEM { spendId = id, spendCnt = RandomSource.Shared.Range(LeastItems, MostItems + 1) }));

    /// <summary>Closes the hole. One that was only reckoned gets its strokes now.</summary>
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
        // however far it had come by now
        if (IsReplayData && ReplayDataControlClass?.CurrentHoleRecordData is { } played)
            records.GetLastHoleRecord()!.mBirdPoint = played.mBirdPoint;
        return true;
    }
}
