using System.Numerics;
using Q4.GAME;

namespace Plumefrolic;

/// <content>The balls of a party, one for each member. The members take turns on them.</content>
public sealed partial class NetParty
{
    readonly List<GamePartyRecord> balls = [];
    bool isHoleUnderWay;

    public IReadOnlyList<GamePartyRecord> RecordList => balls;

    /// <summary>The indices of balls that are in the cup or at the stroke limit.</summary>
    public List<int> HoleOutList { get; } = [];

    /// <summary>The indices of balls that reached the cup below the stroke limit.</summary>
    public List<int> RealHoleOutList { get; } = [];

    /// <summary>Whether none of the party's balls is still in play on this hole.</summary>
    public bool HasFinishedHole => HoleOutList.Count >= balls.Count;

    static int StrokeLimit => Terrain.GetParNumber() * 2;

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
            if (!isHoleUnderWay)
            {
                balls[ball].shotRecord.ForgetStrokes();
                balls[ball].IsStruck = false;
            }
            RefreshTurn(ball);
        }
        isHoleUnderWay = false;
    }

    /// <summary>Sets a ball's state on a hole that is under way.</summary>
    /// <param name="last">Null for a ball on the tee.</param>
    public void ResumeBall(int ballIndex, ShotRecord? last, bool isStruck)
    {
        if (last is not null) GetRecords(ballIndex)?.PushShotRecord(last);
        GetBall(ballIndex)?.IsStruck = isStruck;
        isHoleUnderWay = true;
    }

    /// <summary>Called when the players have swapped balls.</summary>
    public void BeginTurn() => balls.ForEach(static ball => ball.IsStruck = false);

    /// <summary>The index of the ball that a member brought, in the order in which the members joined.</summary>
    public int GetBallIndex(NetPlayer member) => members.Count(other => other.playerIndex < member.playerIndex);

    /// <summary>The member who brought a ball. The ball keeps its look when the partner plays it.</summary>
    public NetPlayer? GetBallOwner(int ballIndex) => members.Find(member => GetBallIndex(member) == ballIndex);

    public GamePartyRecord? GetBall(int ballIndex) => ballIndex >= 0 && ballIndex < balls.Count ? balls[ballIndex] : null;

    Records? GetRecords(int ballIndex) => GetBall(ballIndex)?.shotRecord;

    /// <returns>False if the party has no such ball, or if the stroke doesn't follow the last one.</returns>
    public bool PushShotRecord(int ballIndex, ShotRecord record)
    {
        GetBall(ballIndex)?.IsStruck = true;
        if (GetRecords(ballIndex)?.PushShotRecord(record) != true) return false;
        RefreshTurn(ballIndex);
        return true;
    }

    /// <summary>Gives a ball that nobody plays any more the highest number of strokes that the hole allows.</summary>
    public void ScoreDoublePar(int ballIndex)
    {
        Vector3 position = GetNextPosition(ballIndex, out Vector3 previousPosition);
        PushShotRecord(ballIndex, new ShotRecord
        {
            mHole = Terrain.GetHoleIndex(), mShotCount = (byte)StrokeLimit,
            CurBallPos = position, PreBallPos = previousPosition,
        });
    }

    public void PushHoleRecord(int ballIndex, Record record) => GetRecords(ballIndex)?.PushHoleRecord(record);

    public int GetShotRecordCount(int ballIndex) => GetRecords(ballIndex)?.GetShotRecordCount() ?? 0;

    public byte GetHoleShotCount(int ballIndex, byte holeIndex) => GetRecords(ballIndex)?.GetHoleShotCount(holeIndex) ?? 0;

    public ShotRecord? GetLastShotRecord(int ballIndex) => GetRecords(ballIndex)?.GetLastShotRecord();

    /// <summary>Where the ball is played from next.</summary>
    public Vector3 GetNextPosition(int ballIndex, out Vector3 prePos)
    {
        prePos = Terrain.m_sTShotPos;
        return GetRecords(ballIndex)?.GetLastPosition(out prePos) ?? Terrain.m_sTShotPos;
    }

    public bool NearCupThanOtherRecord(int ballIndex)
    {
        if (GetRecords(ballIndex) is null) return false;
        float ownDistance = GetDistanceToCup(ballIndex);
        for (int i = 0; i < balls.Count; i++)
            if (i != ballIndex && ownDistance > GetDistanceToCup(i)) return false;
        return true;

        float GetDistanceToCup(int ball) => Vector3.Distance(GetNextPosition(ball, out _), Terrain.GetHolePos());
    }

    /// <summary>Updates a ball's state after its last stroke.</summary>
    public void RefreshTurn(int ballIndex)
    {
        GamePartyRecord ball = balls[ballIndex];
        ShotRecord? last = ball.shotRecord.GetLastShotRecord();
        bool isAtLimit = last?.mShotCount >= StrokeLimit;
        ball.IsHoleOut = last?.mHoleOut == true;
        ball.ShotCount = (last?.mShotCount ?? 0) + (ball.IsHoleOut ? 0 : 1);
        if ((ball.IsHoleOut || isAtLimit) && !HoleOutList.Contains(ballIndex)) HoleOutList.Add(ballIndex);
        if (ball.IsHoleOut && !isAtLimit && !RealHoleOutList.Contains(ballIndex)) RealHoleOutList.Add(ballIndex);
    }

    /// <summary>
    /// Updates both parties' results after a hole. The party with fewer strokes leads; if they are equal, the one that has saved more time.
    /// </summary>
    public static void UpdateStandings(NetParty one, NetParty other)
    {
        (RecordResult own, RecordResult theirs) = (one.SumHoles(), other.SumHoles());
        bool isLevel = own.shotCount == theirs.shotCount;
        int lead = isLevel ? own.remainTime.CompareTo(theirs.remainTime) : theirs.shotCount.CompareTo(own.shotCount);
        one.roundResult = own with { result = GetResult(lead), isTimeResult = isLevel };
        other.roundResult = theirs with { result = GetResult(-lead), isTimeResult = isLevel };
    }

    static eRESULT GetResult(int lead) => lead > 0 ? eRESULT.WINNER : lead < 0 ? eRESULT.LOSE : eRESULT.DRAW;

    RecordResult SumHoles()
    {
        List<Record> holes = [.. balls.SelectMany(static ball => ball.shotRecord.HoleRecordsList)];
        return new RecordResult
        {
            shotCount = holes.Sum(static hole => hole.mShotCount),
            remainTime = holes.Sum(static hole => hole.mRemainTime),
        };
    }
}
