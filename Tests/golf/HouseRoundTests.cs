using System.Numerics;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>
/// House golfers must strike as they were recorded, and get the same scores. After a change to a course or to the ball's physics, this
/// shows which recordings no longer fit: their balls would seem to drop, and then be putted again.
/// </summary>
public sealed class HouseRoundTests : GolferTest
{
    const float MaxDeviation = 0.1f;

    [Fact]
    public void Every_recorded_house_ball_still_ends_where_it_did()
    {
        var faults = new List<string>();
        foreach (IGrouping<uint, ReplayHoleData> hole in ReadRecordings().GroupBy(static hole => hole.HoleId))
        {
            CStage stage = CStageData.Instance.sStageDictionary.Values.First(stage => stage.GetHoleIndexByID(hole.Key) > 0);
            CEngine.Instance!.ClearCurrentRound();
            CEngine.Instance.StartGuestPlay(eCHAR_TYPE.D01, stage.mID, stage.GetHoleIndexByID(hole.Key));
            Pilot.WaitUntil($"hole {hole.Key} is there",
                static () => CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM },
                60f);
            foreach (ReplayHoleData recording in hole)
            {
                CTerrain.Instance.mHoleCupNumber = recording.HoleLoadingInfo.envHolecupIndex;
                CTerrain.Instance.CreateHoleCup();
                faults.AddRange(recording.ShotTimelineList.Select(static stroke => stroke.PlayerShotData)
                    .Where(static stroke => !EndsAsRecorded(stroke)).Select(stroke =>
                        $"hole {hole.Key}, cup {recording.HoleLoadingInfo.envHolecupIndex}, {recording.HoleRecord.mScore} over par, "
                        + $"{stroke.ShotInfo1.clubType}"));
            }
        }
        Assert.Empty(faults);
    }

    /// <summary>Otherwise, players would find no box when they play against these recordings.</summary>
    [Fact]
    public void House_golfers_leave_the_skill_boxes_to_others() =>
        Assert.All(ReadRecordings(), static recording => Assert.Equal(CTerrain.ANY_FIELD_EVENT, recording.HoleLoadingInfo.fieldEventPos));

    static IEnumerable<ReplayHoleData> ReadRecordings()
    {
        using var lines = new StreamReader(typeof(Server.HouseRounds).Assembly.GetManifestResourceStream("HouseRounds")!);
        while (lines.ReadLine()?.Split(',') is [_, _, _, var content]) yield return ReplayDataManager.ReadHole(content)!;
        Act firstAct = StoryManager.Instance.GetAct(2001);
        foreach (ReplayHoleData hole in ReplayDataManager.LoadFromContent("RR_2001_1",
            CStageData.Instance.GetStage(firstAct.mStageId)!)!.ReplayHoleDataList)
            if (!hole.IsExtraTimeHole) yield return hole;
    }

    static bool EndsAsRecorded(ReplayPlayerShotData stroke)
    {
        (SHOT_INFO1 strikeInfo, SHOT_INFO_EX flightInfo) = (stroke.ShotInfo1, stroke.ShotInfoEx);
        Golfer.SetPosition(stroke.BallPosition);
        CTerrain.Instance.SetFlagCollider(strikeInfo.clubType < eCLUB_TYPE.CT_LP); // the flag is out for a putt
        CPhysics ball = CPhysics.Instance;
        ball.StartPhysics(new Strike(strikeInfo.clubType,
            new ShotLaunch(0f, strikeInfo.Yangle, strikeInfo.XZangle, strikeInfo.ballspeed, strikeInfo.topSpin, strikeInfo.sideSpin),
            stroke.TargetBallPosition)
        {
            ImpactZone = strikeInfo.impactZone, NormalSkill = strikeInfo.skill, SpecialSkill = strikeInfo.skill2,
            Wind = new ShotWind(CTerrain.CalcWindDirection((int)stroke.WindAngle), stroke.WindSpeed),
        });
        while (!ball.m_bBallTraceEnd) ball.UpdatePhysics(false, 10f);
        return (sbyte)ball.BallStoppedTerrainType == flightInfo.endAreaType
            && CUtil.GetDistXZ(ball.BallStoppedPosition,
                new Vector3(flightInfo.ballresultx, flightInfo.ballresulty, flightInfo.ballresultz)) < MaxDeviation;
    }
}
