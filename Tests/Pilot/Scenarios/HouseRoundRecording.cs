using System.Globalization;
using NetMessage;
using pv;
using Q4;

namespace Plumefrolic.Pilot;

/// <summary>
/// Records the rounds of the house players, who are the opponents in matches. ROUNDS_FILE gets a line for each hole, and keeps its existing
/// lines. The seed determines who plays, and how well.
/// </summary>
sealed class HouseRoundRecording : Scenario
{
    /// <summary>How much better than a beginner each of them plays.</summary>
    static readonly float[] SkillFactors = [0.4f, 1f, 1.8f, 3f];

    public override string Name => "houserounds";

    public override string Summary => "golfers of the house play the stages of a course for ROUNDS_FILE";

    public override string Run(GamePilot pilot)
    {
        string roundsFile = Environment.GetEnvironmentVariable("ROUNDS_FILE") ?? Path.Combine(pilot.DataFolder, "rounds");
        pilot.StartServer();
        CommonSteps.EnterLobby(pilot, eCHAR_TYPE.D01, "House");
        int holes = 0;
        foreach (uint stage in GetStages(pilot.HoleOrCourse))
            for (int golferIndex = 0; golferIndex < SkillFactors.Length; golferIndex++)
                holes += RecordRound(pilot, stage, golferIndex, roundsFile);
        return $"{holes} holes";
    }

    static uint[] GetStages(string course) =>
        [.. BinaryParser.StartLoadData<MatchCourseData>("MATCH_COURSE_TABLE_data")
            .SelectMany(static row => row.stage_list).Select(static stage => (uint)stage).Distinct()
        .Where(stage =>
            CStageData.Instance.GetStage(stage)?.GetHoleByIndex(1)?.mSceneName.StartsWith(course, StringComparison.Ordinal) == true)];

    static int RecordRound(GamePilot pilot, uint stage, int golferIndex, string roundsFile)
    {
        var golfer = (eCHAR_TYPE)golferIndex;
        CEngine engine = CEngine.Instance!;
        engine.StartGuestPlay(golfer, stage, 1);
        pilot.WaitUntil($"stage {stage}, {golfer}", static () => CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM },
            60f);
        int holeCount = CTerrain.Instance.mCurStage.HoleCount;
        for (int hole = 1; hole <= holeCount; hole++)
        {
            pilot.WaitSilently("the hole begins",
                () => engine.m_nRoundingIndex == hole && CPlayerManager.MyPlayerInstance() is { PlayerState: PLAYERSTATE.PS_AIM }, 60f);
            ChooseCup(CPlayerManager.MyPlayerInstance()!);
            SetSkill(CPlayerManager.MyPlayerInstance()!, SkillFactors[golferIndex]);
            CPlayerManager.MyPlayerInstance()!.AutoPlayer.IsAutoPlaying = true;
            pilot.WaitUntil($"hole {hole}",
                () => engine.m_nRoundingIndex > hole || UIWindowManager.Instance?.HoleResult is { m_ImgArrow.Active: true }, 400f);
        }
        ReplayRoundData recordedRound = ReplayDataManager.Instance.LoadFromFile() ?? throw new PilotException("Nothing was recorded.");
        if (recordedRound.StageId != stage) throw new PilotException($"The round on stage {recordedRound.StageId} was recorded instead.");
        string[] lines = [.. recordedRound.ReplayHoleDataList
            .Where(static hole => hole.IsHoleDataValidation(hole.HoleRecord.mPar, hole.HoleRecord.mScore)).Select(WriteHole)];
        File.AppendAllLines(roundsFile, lines);
        pilot.Print(
            $"{lines.Length} of {holeCount}: {string.Join(' ', recordedRound.ReplayHoleDataList.Select(static hole => hole.HoleRecord.mScore))}");
        engine.EndGame();
        pilot.WaitUntil("the lobby is back", static () => GamePilot.IsInLobby, 60f);
        return lines.Length;
    }

    /// <summary>Rivals who play at the same time need the same cup, so each hole has a cup with the most recordings.</summary>
    static void ChooseCup(CPlayer golfer)
    {
        CTerrain terrain = CTerrain.Instance;
        terrain.mHoleCupNumber = (byte)Server.HouseRounds.GetCup((int)terrain.mCurHole!.mID);
        terrain.CreateHoleCup();
        Q4.GAME.SingleRoundingSave.Instance.HoleLoadingInfo.envHolecupIndex = terrain.mHoleCupNumber;
        golfer.Reset(); // the golfer was aiming at another cup
    }

    static void SetSkill(CPlayer golfer, float skill)
    {
        golfer.Stats.SetPlayerStateOverwrite((short)golfer.GetPlayerStat(eABILITY_TYPE.POWER), GetImprovedStat(eABILITY_TYPE.IMPACT),
            GetImprovedStat(eABILITY_TYPE.CONTROL),
            GetImprovedStat(eABILITY_TYPE.MENTAL), GetImprovedStat(eABILITY_TYPE.PUTT));

        short GetImprovedStat(eABILITY_TYPE stat) =>
            (short)(CharacterSlotManager.Instance.GetCharacterStat(golfer.mCharType)[(int)stat] * skill);
    }

    /// <summary>The skill box is left open, so that a player who meets this recording gets a random one.</summary>
    static string WriteHole(ReplayHoleData hole)
    {
        (hole.HoleLoadingInfo.fieldEventPos, hole.HoleLoadingInfo.fieldEventRange) = (CTerrain.ANY_FIELD_EVENT, CTerrain.ANY_FIELD_EVENT);
        string replay = Convert.ToBase64String(Compression.Zip(ReplayJson.Write(hole)));
        return string.Create(CultureInfo.InvariantCulture,
            $"{hole.HoleId},{hole.HoleRecord.mScore},{hole.HoleLoadingInfo.envHolecupIndex},{replay}");
    }
}
