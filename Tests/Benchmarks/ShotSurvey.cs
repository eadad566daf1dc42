using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;
using NetMessage;
using Plumefrolic.Desktop;
using pv;
using Q4;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// Plays the same shots on every hole each time, with all clubs and skills and from all lies, and writes a line for each into a file. To
/// check a change to the ball's physics, compare the files from before and after it: if the last word of a line is the same, the shot is
/// identical to the last bit.
/// </summary>
static class ShotSurvey
{
    public const string Argument = "--shots";

    const int ShotsPerHole = 50;

    /// <summary>The longest time that a ball should need for its last metre, in seconds.</summary>
    const float MaxLastMetreSeconds = 8f;

    static readonly SKILL[] SpecialSkills = [.. Enum.GetValues<SKILL>()
        .Where(static skill => skill is >= SKILL.DUCKDRAKE and <= SKILL.TORNADO)];

    /// <param name="scenes">Only holes whose scene names begin with this.</param>
    public static void Run(string file, string scenes)
    {
        GameProgram.OpenContent(Console.Out);
        using var lines = new StreamWriter(file);
        foreach (IGrouping<string, Hole> course in CCourseData.Instance.GetAllCourseData().Values.DistinctBy(static hole => hole.mSceneName)
            .Where(hole => hole.mSceneName.StartsWith(scenes, StringComparison.Ordinal))
            .OrderBy(static hole => hole.mSceneName, StringComparer.Ordinal).GroupBy(static hole => hole.mSceneName[..3]))
        {
            (int shots, int creepingCount, float longestSeconds) = (0, 0, 0f);
            foreach (Hole hole in course)
            {
                OpenHole(hole);
                var random = new RandomSource(hole.mID);
                for (int i = 0; i < ShotsPerHole; i++)
                {
                    CPhysics ball = i % 2 == 0 ? CPhysics.Instance : trialPhysics;
                    string shot = PlayShot(ball, random, i);
                    float lastMetreSeconds = ball.m_fBallTraceTime - GetLastMetreTime(ball);
                    if (lastMetreSeconds > MaxLastMetreSeconds) creepingCount++;
                    longestSeconds = MathF.Max(longestSeconds, ball.m_nBallTraceOffset * CConst.S_UNIT_SEC);
                    shots++;
                    lines.WriteLine($"{hole.mSceneName} {i} {shot} {lastMetreSeconds:0.0} s for its last metre {ComputeDigest(ball)}");
                }
            }
            Console.WriteLine($"{course.Key}: {shots} shots, the longest {longestSeconds:0.0} s; {creepingCount} creep");
        }
    }

    static CPhysics trialPhysics = null!;

    static void OpenHole(Hole hole)
    {
        Scenes.Load(hole.mSceneName);
        Loop.Step(0f);
        if (CEngine.Instance == null) new SceneObject("CEngine").Add<CEngine>();
        CTerrain terrain = CTerrain.Instance;
        terrain.SetStageHoleList(CStageData.Instance.sStageDictionary.Keys.First(), [hole.mID], 1, matchRule: false);
        terrain.StartHole(1);
        terrain.mHoleCupNumber = (byte)(1 + hole.mID / 100 % 6);
        terrain.SetCourseSkillSetting(1);
        terrain.InitHole();
        CPhysics.Instance.InitHole();
        trialPhysics = new CPhysics();
        trialPhysics.InitHole();
    }

    /// <summary>
    /// Plays a shot roughly towards the cup. Every second one is shown, the others are simulated, because the two use different code.
    /// </summary>
    static string PlayShot(CPhysics ball, RandomSource random, int number)
    {
        bool isTrial = !ReferenceEquals(ball, CPhysics.Instance);
        var club = (eCLUB_TYPE)(number * 7 % (int)eCLUB_TYPE.CT_MAX);
        bool isPutt = CUtil.GetClubGroup(club) == eCLUB_GROUP.CG_PUTTER;
        (float minDistance, float maxDistance) = (CConst.CLUBMINDIST[(int)club], CConst.CLUBMAXDIST[(int)club]);
        float reach = minDistance + (maxDistance - minDistance) * random.Range(0f, 0.5f);
        SKILL normal = number % 5 == 1 ? (SKILL)random.Range((int)SKILL.DRAWSHOT, (int)SKILL.DUCKDRAKE) : SKILL.COUNT;
        SKILL special = number % 3 == 0 ? SpecialSkills[random.Range(0, SpecialSkills.Length)] : SKILL.COUNT;

        CTerrain terrain = CTerrain.Instance;
        terrain.SetWind(random.Range(0f, 10f), random.Range(0, 360));
        Vector3 start = number == 0 ? terrain.m_sTShotPos : ChoosePlace(random, isPutt ? reach : 0f);
        ball.SetPosition(start, false);
        Vector3 toCup = terrain.GetHolePos() - start;
        float distance = MathF.Min(CUtil.GetDistXZ(start, terrain.GetHolePos()), reach) * random.Range(0.8f, 1.1f);
        Vector3 target = start + Vector3.Normalize(toCup with { Y = 0f }) * distance;
        ball.m_sBubblePosition = ball.m_sJellyPosition = terrain.GetTerrainHeightPosition(target);

        ShotLaunch launch = ball.RunSimulate(club, distance, reach, normalskill: CSkillData.Instance.GetSkill(normal),
            specialskill: CSkillData.Instance.GetSkill(special));
        var zone = (eIMPACT_ZONE)random.Range(0, (int)eIMPACT_ZONE.MAX);
        launch = launch with { XZAngle = launch.XZAngle + random.Range(-8f, 8f), SideSpin = launch.SideSpin + random.Range(-300f, 300f) };
        ball.StartPhysics(new Strike(club, launch, target)
        {
            ImpactZone = zone, PressedZone = zone, NormalSkill = normal, SpecialSkill = special
        },
            isTrial ? ShotPurpose.TRIAL : ShotPurpose.PLAY);
        ball.UpdatePhysics(isTrial, 100f);
        return $"{club} {normal} {special} from {ball.m_eSourceTType} to {ball.BallStoppedTerrainType} {ball.BallStoppedPosition:0.00}";
    }

    /// <summary>A place from which a golfer may have to play, up to 40 m beside the direct line to the cup.</summary>
    /// <param name="cupRange">For a putt, the range around the cup in metres; 0 for other shots.</param>
    static Vector3 ChoosePlace(RandomSource random, float cupRange)
    {
        CTerrain terrain = CTerrain.Instance;
        (Vector3 tee, Vector3 cup) = (terrain.m_sTShotPos, terrain.GetHolePos());
        while (true)
        {
            Vector3 point = cupRange > 0f ? cup + GetRandomOffset(cupRange)
                : Vector3.Lerp(tee, cup, random.Range(0f, 1.05f)) + GetRandomOffset(40f);
            if (!CTerrain.IsOBWaterTerrainType(terrain.GetTerrainType(point))) return terrain.GetBallPosition(point);
        }
        Vector3 GetRandomOffset(float max) => new(random.Range(-max, max), 0f, random.Range(-max, max));
    }

    /// <summary>When the ball was last one metre away from where it stops, in seconds.</summary>
    static float GetLastMetreTime(CPhysics ball)
    {
        int i = ball.m_nBallTraceOffset;
        while (i > 0 && Vector3.Distance(ball.m_sBallPosRecord[i], ball.BallStoppedPosition) < 1f) i--;
        return i * CConst.S_UNIT_SEC;
    }

    static string ComputeDigest(CPhysics ball)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        int samples = ball.m_nBallTraceOffset + 1;
        Add<Vector3>(ball.m_sBallPosRecord.AsSpan(0, samples));
        Add<Vector3>(ball.m_sNormalRecord.AsSpan(0, samples));
        Add<float>(ball.m_fHeightRecord.AsSpan(0, samples));
        Add<float>(ball.m_fBallRenderSpinPitchRecord.AsSpan(0, samples));
        Add<eTERRAIN_TYPE>(ball.m_eTerrainTypeRecord.AsSpan(0, samples));
        Add<int>(ball.m_nBallTerrainBoundIndexRecord.AsSpan(0, ball.m_nBallTerrainBoundCount));
        Add<int>(ball.m_nBallObjectBoundIndexRecord.AsSpan(0, ball.m_nBallObjectBoundCount));
        Add<OBJECTTYPE>(ball.m_eBallObjectBoundTypeRecord.AsSpan(0, ball.m_nBallObjectBoundCount));
        Add<int>(ball.m_nBallSoundIndexRecord.AsSpan(0, ball.m_nBallSoundCount));
        Add<float>(ball.m_fBallSoundVolumeRecord.AsSpan(0, ball.m_nBallSoundCount));
        Add<INGAMEEFFECT>(ball.m_eBallEffectRecord.AsSpan(0, ball.m_nBallSoundCount));
        Add<float>([ball.m_fBallTraceTime, ball.m_fHighestHeight, ball.m_fHighestDist, ball.m_fMinHoleDistXZ,
            ball.m_fCurHoleEdgeGravityEffect]);
        Add<Vector3>([ball.m_sCurBallVelocity, ball.m_sCurBallAccel, ball.m_sCurBallSpin, ball.m_sHoleEdgeStopPos]);
        Add<int>([ball.m_nHighestPointIndex, ball.m_nBallHoleBottomBoundIndexRecord, ball.m_nBallOBThroughIndexRecord,
            ball.m_nBallWaterThroughIndexRecord,
            ball.m_nWaterHazardInTraceOffset, ball.m_nHoleEdgeStopTraceOffset, ball.m_nHoleEdgeRollStartTraceOffset,
            ball.m_nHoleEdgeRollEndTraceOffset,
            ball.m_nBunkerRollStartTraceOffset, ball.m_nBunkerRollEndTraceOffset, ball.m_nGreenRollStartTraceOffset,
            ball.m_nGreenRollEndTraceOffset,
            ball.m_nTreeLeafBoundCount, ball.m_nFlagPoleBoundCount, (int)ball.m_IsOnlyBoundTreeLeaf]);
        Add<bool>([ball.m_bHoleBottomCollide, ball.m_bWaterHazardIn, ball.m_bBunkerEggIn, ball.m_bHoleEdgeRollEvent,
            ball.m_bHoleEdgeStopEvent,
            ball.m_bHoleEdgeStopHoleIn, ball.m_bBunkerRollCompleted, ball.m_bGreenRollCompleted]);
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 6));

        void Add<T>(ReadOnlySpan<T> values) where T : unmanaged => hash.AppendData(MemoryMarshal.AsBytes(values));
    }
}
