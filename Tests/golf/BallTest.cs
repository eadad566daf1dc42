using System.Numerics;
using Engine;
using NetMessage;
using Plumefrolic.Content;

namespace Plumefrolic.Tests;

/// <summary>An empty practice ground with the game's own tables: planes of any lie and slope, and a simulator to play on them.</summary>
public abstract class BallTest : WorldTest
{
    const float HalfSize = 1000f;

    /// <summary>Packed once for all tests of the ball.</summary>
    static readonly PackedContent PackedTables = PackTables();

    protected BallTest()
    {
        Assets.Open(PackedTables.PackedFolder);
        GameLayers.Define();
        RayWorld.Current = new RayWorld();
        new SceneObject("CEngine").Add<CEngine>();
        Ball = new CPhysics();
    }

    protected static CPhysics Ball { get; private set; } = null!;

    public override void Dispose()
    {
        base.Dispose();
        RayWorld.Current = new RayWorld();
        Assets.Clear();
    }

    static PackedContent PackTables()
    {
        string folder = Path.Combine(ContentFolders.Sources(), "tables");
        var tables =
            new PackedContent([.. Directory.GetFiles(folder).Select(file => ("tables/" + Path.GetFileName(file), File.ReadAllText(file)))]);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => tables.Dispose();
        return tables;
    }

    /// <summary>Adds a rectangle of ground that rises towards +x by the given degrees.</summary>
    protected static void AddGround(string lie, float fromX = -HalfSize, float toX = HalfSize, float height = 0f, float slope = 0f,
        string layer = "Default")
    {
        float gradient = MathF.Tan(slope * MathF.PI / 180f);
        Vector3 GetPoint(float x, float z) => new(x, height + (x - MathF.Max(fromX, 0f)) * gradient, z);
        RayWorld.Current.Add(new RayCollider(lie, Layers.Number(layer),
            [GetPoint(fromX, -HalfSize), GetPoint(fromX, HalfSize), GetPoint(toX, HalfSize), GetPoint(fromX, -HalfSize),
                GetPoint(toX, HalfSize), GetPoint(toX, -HalfSize)]));
    }

    /// <summary>Adds a wall across the x axis, which faces the player.</summary>
    protected static void AddWall(string name, float x, float from, float to, string layer = "Object")
    {
        Vector3 GetPoint(float y, float z) => new(x, y, z);
        RayWorld.Current.Add(new RayCollider(name, Layers.Number(layer),
            [GetPoint(from, -50f), GetPoint(from, 50f), GetPoint(to, 50f), GetPoint(from, -50f), GetPoint(to, 50f), GetPoint(to, -50f)]));
    }

    /// <summary>
    /// Turns the ground into a hole: cups at the given places on the x axis, the first one in play, and the tee 100 m in front of it.
    /// </summary>
    protected static Vector3 AddCups(params float[] cupXs)
    {
        HoleScenes.Fill(new HoleScene([], [new HoleScene.Marker("Teeposition/Original/T1", GetPointOnGround(cupXs[0] - 100f), 90f),
            .. cupXs.Select((x, i) => new HoleScene.Marker($"Holeposition/Original/H{i + 1}", GetPointOnGround(x), 0f))]));
        return InitHole();
    }

    /// <summary>Lays out a hole of Larkspur Bay: ground, trees, tee and cup.</summary>
    protected static Vector3 LoadHole(int hole) => LoadHole(ReadHoleScene(hole));

    protected static Vector3 LoadHole(HoleScene scene)
    {
        HoleScenes.Fill(scene);
        return InitHole();
    }

    protected static HoleScene ReadHoleScene(int hole, string course = "c01")
    {
        string courseFolder = Path.Combine(ContentFolders.Sources(), "courses", course);
        return HolePacker.CreateScene(HoleFile.Parse(File.ReadAllText(Path.Combine(courseFolder, $"hole-{hole:00}.json"))),
            CourseFile.Parse(File.ReadAllText(Path.Combine(courseFolder, "course.json"))));
    }

    static Vector3 InitHole()
    {
        CTerrain.Instance.mHoleCupNumber = 1;
        Assert.True(CTerrain.Instance.InitHole());
        Ball.InitHole();
        CPhysics.Instance.InitHole();
        return CTerrain.Instance.GetHolePos();
    }

    protected static Vector3 GetPointOnGround(float x, float z = 0f)
    {
        CTerrain.Instance.GetTerrainInfo(new Vector3(x, 0f, z), out float height, out Vector3 normal, out _, out _);
        return new Vector3(x, height + pv.CConst.BALL_RADIUS / normal.Y, z);
    }

    /// <summary>Launches a ball along the x axis, at the given speed in metres a second.</summary>
    protected static void Launch(Vector3 from, float speed, eCLUB_TYPE club = eCLUB_TYPE.CT_7I, float angle = 0f, float backSpin = 0f)
    {
        Ball.SetPosition(from, false);
        Play(club, new ShotLaunch(0f, angle, 0f, speed / 1000f, -backSpin, 0f));
    }

    /// <summary>Plays a shot along the x axis to its end.</summary>
    protected static void Play(eCLUB_TYPE club, ShotLaunch launch) => Play(Ball, club, launch, Ball.m_sSourcePos + Vector3.UnitX * 100f);

    protected static void Play(CPhysics ball, eCLUB_TYPE club, ShotLaunch launch, Vector3 target, SKILL special = SKILL.COUNT)
    {
        bool isTrial = !ReferenceEquals(ball, CPhysics.Instance);
        ball.StartPhysics(new Strike(club, launch, target) { SpecialSkill = special }, isTrial ? ShotPurpose.TRIAL : ShotPurpose.PLAY);
        ball.UpdatePhysics(isTrial, 100f);
        Assert.True(ball.m_bBallTraceEnd);
    }
}
