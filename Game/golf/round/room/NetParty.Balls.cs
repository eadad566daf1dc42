using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>The balls of a party, one for each member. The members take turns on them.</content>
public sealed partial class NetParty
{
    readonly List<GamePartyRecord> balls = [];
    bool isUnderWay;

    public IReadOnlyList<GamePartyRecord> RecordList => balls;

    /// <summary>The indices of balls that are in the cup or at the stroke limit.</summary>
    public List<int> HoleOutList { get; } = [];

    /// <summary>The indices of balls that reached the cup below the stroke limit.</summary>
    public List<int> RealHoleOutList { get; } = [];

    /// <summary>Whether none of the party's balls is still in play on this hole.</summary>
    public bool HasFinishedHole => HoleOutList.Count >= balls.Count;

    static int StrokeLimit => CTerrain.Instance.GetParNumber() * 2;

    /// <summary>Gives the party its balls.</summary>
    public void InitRecord(int count)
    {
        HoleOutList.Clear();
        for (int i = 0; i < count; i++) balls.Add(new GamePartyRecord());
    }

    /// <summary>All balls go back to the tee, unless the hole has begun without this device.</summary>
    public void BeginHole()
    {
        HoleOutList.Clear();
        RealHoleOutList.Clear();
        for (int ball = 0; ball < balls.Count; ball++)
        {
            if (!isUnderWay)
            {
                balls[ball].shotRecord.ForgetStrokes();
                balls[ball].IsStruck = false;
            }
            RefreshTurn(ball);
        }
        isUnderWay = false;
    }

    /// <summary>Sets a ball's state on a hole that is under way.</summary>
    /// <param name="last">Null for a ball on the tee.</param>
    public void ResumeBall(int ballIndex, ShotRecord? last, bool isStruck)
    {
        if (last is not null) RecordsOf(ballIndex)?.PushShotRecord(last);
        GetBall(ballIndex)?.IsStruck = isStruck;
        isUnderWay = true;
    }

    /// <summary>Called when the players have swapped balls.</summary>
    public void BeginTurn() => balls.ForEach(static ball => ball.IsStruck = false);

    /// <summary>The index of the ball that a member brought, in the order in which the members joined.</summary>
    public int BallOf(NetPlayer member) => members.Count(other => other.playerIndex < member.playerIndex);

    /// <summary>The member who brought a ball. The ball keeps its look when the partner plays it.</summary>
    public NetPlayer? BallOwnerOf(int ballIndex) => members.Find(member => BallOf(member) == ballIndex);

    public GamePartyRecord? GetBall(int ballIndex) => ballIndex >= 0 && ballIndex < balls.Count ? balls[ballIndex] : null;

    Records? RecordsOf(int ballIndex) => GetBall(ballIndex)?.shotRecord;

    /// <returns>False if the party has no such ball, or if the stroke doesn't follow the last one.</returns>
    public bool PushShotRecord(int ballIndex, ShotRecord record)
    {
        GetBall(ballIndex)?.IsStruck = true;
        if (RecordsOf(ballIndex)?.PushShotRecord(record) != true) return false;
        RefreshTurn(ballIndex);
        return true;
    }

    /// <summary>Gives a ball that nobody plays any more the highest number of strokes that the hole allows.</summary>
    public void ScoreDoublePar(int ballIndex)
    {
        Vector3 lie = GetNextPosition(ballIndex, out Vector3 before);
        PushShotRecord(ballIndex, new ShotRecord
        {
            mHole = CTerrain.Instance.GetHoleIndex(), mShotCount = (byte)StrokeLimit,
            CurBallPos = lie, PreBallPos = before,
        });
    }

    public void PushHoleRecord(int ballIndex, Record record) => RecordsOf(ballIndex)?.PushHoleRecord(record);

    public int GetShotRecordCount(int ballIndex) => RecordsOf(ballIndex)?.GetShotRecordCount() ?? 0;

    public byte GetHoleShotCount(int ballIndex, byte holeIndex) => RecordsOf(ballIndex)?.GetHoleShotCount(holeIndex) ?? 0;

    public ShotRecord? GetLastShotRecord(int ballIndex) => RecordsOf(ballIndex)?.GetLastShotRecord();

    /// <summary>Where the ball is played from next.</summary>
    public Vector3 GetNextPosition(int ballIndex, out Vector3 prePos)
    {
        prePos = CTerrain.Instance.m_sTShotPos;
        return RecordsOf(ballIndex)?.GetLastPosition(out prePos) ?? CTerrain.Instance.m_sTShotPos;
    }

    public bool NearCupThanOtherRecord(int ballIndex)
    {
        if (RecordsOf(ballIndex) is null) return false;
        float own = ToCup(ballIndex);
        for (int i = 0; i < balls.Count; i++)
            if (i != ballIndex && own > ToCup(i)) return false;
        return true;

        float ToCup(int ball) => Vector3.Distance(GetNextPosition(ball, out _), CTerrain.Instance.GetHolePos());
    }

    /// <summary>Updates a ball's state after its last stroke.</summary>
    public void RefreshTurn(int ballIndex)
    {
        GamePartyRecord ball = balls[ballIndex];
        ShotRecord? last = ball.shotRecord.GetLastShotRecord();
        bool atLimit = last?.mShotCount >= StrokeLimit;
        ball.IsHoleOut = last?.mHoleOut == true;
        ball.ShotCount = (last?.mShotCount ?? 0) + (ball.IsHoleOut ? 0 : 1);
        if ((ball.IsHoleOut || atLimit) && !HoleOutList.Contains(ballIndex)) HoleOutList.Add(ballIndex);
        if (ball.IsHoleOut && !atLimit && !RealHoleOutList.Contains(ballIndex)) RealHoleOutList.Add(ballIndex);
    }

    /// <summary>
    /// Updates both parties' results after a hole. The party with fewer strokes leads; if they are equal, the one that has saved more time.
    /// </summary>
    public static void Compare(NetParty one, NetParty other)
    {
        (RecordResult own, RecordResult theirs) = (one.SumUp(), other.SumUp());
        bool isLevel = own.shotCount == theirs.shotCount;
        int lead = isLevel ? own.remainTime.CompareTo(theirs.remainTime) : theirs.shotCount.CompareTo(own.shotCount);
        one.roundResult = own with { result = ResultOf(lead), isTimeResult = isLevel };
        other.roundResult = theirs with { result = ResultOf(-lead), isTimeResult = isLevel };
    }

    static eRESULT ResultOf(int lead) => lead > 0 ? eRESULT.WINNER : lead < 0 ? eRESULT.LOSE : eRESULT.DRAW;

    RecordResult SumUp()
    {
        List<Record> holes = [.. balls.SelectMany(static ball => ball.shotRecord.HoleRecordsList)];
        return new RecordResult
        {
            shotCount = holes.Sum(static hole => hole.mShotCount),
            remainTime = holes.Sum(static hole => hole.mRemainTime),
        };
    }
}
