using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using NetMessage;
using Plumefrolic.Content;

namespace Plumefrolic.Benchmarks;

/// <summary>
/// The cost of a shot: its launch is searched when the golfer swings, and whole shots are simulated for previews and computer golfers.
/// </summary>
[ShortRunJob, MemoryDiagnoser]
public class BallBenchmarks
{
    CPhysics ball = null!;
    ShotLaunch drive;
    Vector3 aim;

    [GlobalSetup]
    public void PlaceBall()
    {
        Assets.Open(ContentFolders.Packed());
        GameLayers.Define();
        new SceneObject("CEngine").Add<CEngine>();
        HoleScenes.FindLoader("C01H01")!();
        CTerrain.Instance.mHoleCupNumber = 1;
        CTerrain.Instance.InitHole();
        ball = new CPhysics();
        ball.InitHole();
        ball.SetPosition(CTerrain.Instance.m_sTShotPos, false);
        aim = CTerrain.Instance.GetHolePos();
        drive = SearchDrive();
    }

    /// <summary>A full drive down the first fairway of Larkspur Bay.</summary>
    [Benchmark]
    public float Drive()
    {
        ball.StartPhysics(new Strike(eCLUB_TYPE.CT_1W, drive, aim), ShotPurpose.TRIAL);
        ball.UpdatePhysics(true, 100f);
        return ball.BallStoppedPosition.Z;
    }

    [Benchmark]
    public ShotLaunch SearchDrive() => ball.RunSimulate(eCLUB_TYPE.CT_1W, 210f, 210f);

    [Benchmark]
    public ShotLaunch SearchLongPutt() => ball.RunSimulate(eCLUB_TYPE.CT_LP, 30f, 30f);
}
