using System.Numerics;
using NetMessage;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>A sample team match for the screens that show one: its beginning, and its fourth hole.</summary>
static class TeamMatchSamples
{
    const int Stage = 1015, PlayedHoles = 3;

    static readonly eCHAR_TYPE[] Ours = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03],
        Theirs = [eCHAR_TYPE.D04, eCHAR_TYPE.D03, eCHAR_TYPE.D02];

    /// <summary>Strokes over par on each hole, for each team.</summary>
    static readonly int[] OurScores = [0, -1, 0, 1, 0, -1, 0, 0, 0], TheirScores = [0, 0, 1, 0, -1, 0, 0, 1, 0];

    /// <returns>Null for a screen that shows no match.</returns>
    public static Metadata? Of(string screen) => screen switch
    {
        "UI_TEAMMATCH_READY" => new Metadata
        {
            { "STAGE_KEY", Stage }, { "BLUE_USERINFO", Team("Larks", 1240, Ours) }, { "RED_USERINFO", Opponent },
            { "BLUE_SIMULATOR_INFO_KEY", ToPlay(Ours) }, { "RED_SIMULATOR_INFO_KEY", ToPlay(Theirs) },
        },
        "UI_TEAMMATCH_INGAME_New" => new Metadata
        {
            {
                "TEAM_MATCH_SIMULATOR_DATA", new TeamMatchLocalSaveData
                {
                    StageID = Stage, PlayHoleCount = PlayedHoles,
                    BlueData = Played("Larks", 1240, Ours, OurScores), RedData = Played("Britta", 1310, Theirs, TheirScores),
                }
            },
        },
        _ => null,
    };

    public static TeamMatchUserInfo Opponent => Team("Britta", 1310, Theirs);

    static uint[] Holes => CStageData.Instance.GetStage(Stage)!.mCourseID_Array[..OurScores.Length];

    static TeamMatchUserInfo Team(string name, int points, eCHAR_TYPE[] golfers) => new()
    {
        userName = name, ladderPoint = points, rank = points / 100, overall = points * 2, firstCharacter = golfers[0],
    };

    static FriendCharacterProfile Golfer(eCHAR_TYPE[] golfers, int hole) => new() { charType = golfers[hole % golfers.Length], level = 12 };

    static PLAY_DECK_INFO Deck(eCHAR_TYPE[] golfers, int hole) => CharacterSlotManager.ConvertDeckInfo(Golfer(golfers, hole));

    static List<TeamMatchManager.SimulationData> ToPlay(eCHAR_TYPE[] golfers) =>
        [.. Holes.Select((id, hole) => new TeamMatchManager.SimulationData(false, id, 0, Deck(golfers, hole), Golfer(golfers, hole)))];

    static TeamMatchSimulationData Played(string name, int points, eCHAR_TYPE[] golfers, int[] scores) => new()
    {
        UserInfo = Team(name, points, golfers), StageIndex = Stage,
        ShotDatas = [.. Holes.Select((id, hole) => PlayHole(id, Deck(golfers, hole), scores[hole]))],
    };

    /// <summary>Makes a hole that is played straight to the green, with as many putts as the score needs.</summary>
    static TeamMatchShotData PlayHole(uint id, PLAY_DECK_INFO golfer, int score)
    {
        Hole hole = CCourseData.Instance.GetHoleByID(id)!;
        CourseCollisionData ground = CourseCollisionDataManager.Instance.GetCourseData(hole.mSceneName)!;
        (Vector3 tee, Vector3 cup) = (ground.m_TeePosition[0].matrix.GetPosition(), ground.m_HolePosition[0].matrix.GetPosition());
        int strokes = hole.mPar + score, toGreen = hole.mPar - 2;
        var played = new TeamMatchShotData { MatchShotBase = { CourseId = id, DeckInfo = golfer, TeePos = tee, HolePos = cup } };
        for (int i = 1; i <= strokes; i++)
            played.ShotDatas.Add(new TeamMatchShotInfo
            {
                ShotInfoType = i > toGreen ? eShotInfoType.PUTTING : i == toGreen ? eShotInfoType.APPROACH : eShotInfoType.TEE_SHOT,
                StartPos = PlaceAfter(i - 1), EndPos = PlaceAfter(i), RemainDist = Vector3.Distance(PlaceAfter(i), cup),
                ShotImpactResult = eIMPACT_ZONE.NICE, IsHoleOut = i == strokes,
                EndTerrainType = i >= toGreen ? eTERRAIN_TYPE.GREEN : eTERRAIN_TYPE.FAIRWAY,
            });
        return played;

        Vector3 PlaceAfter(int stroke) => stroke == strokes ? cup : Vector3.Lerp(tee, cup, MathF.Min((float)stroke / toGreen, 0.98f));
    }
}
