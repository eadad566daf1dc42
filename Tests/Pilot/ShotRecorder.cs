using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;
using pv;

namespace Plumefrolic.Pilot;

/// <summary>Records the path of every visible ball, to the last bit: two shots with the same trace are the same shot.</summary>
public sealed class ShotRecorder : Component
{
    bool isRecorded;

    /// <summary>Hole, stroke and trace, in the order in which they were seen.</summary>
    public List<(int Hole, int Stroke, string Trace)> Shots { get; } = [];

    public static ShotRecorder StartRecording()
    {
        var holder = new SceneObject("ShotRecorder");
        DontDestroyOnLoadManager.DontDestroyOnLoad(holder);
        return holder.Add<ShotRecorder>();
    }

    public ShotRecorder StopRecording()
    {
        Object.Destroy();
        return this;
    }

    protected override void OnFrame()
    {
        CPhysics ball = CPhysics.Instance;
        bool isFlying = CPlayerManager.CurPlayerInstance() is { PlayerState: PLAYERSTATE.PS_SHOT };
        if (!isFlying || !ball.m_bBallTraceEnd) isRecorded = false;
        if (!isFlying || !ball.m_bBallTraceEnd || isRecorded) return;
        isRecorded = true;
        int hole = CEngine.Instance!.m_nRoundingIndex;
        ReadOnlySpan<Vector3> trace = ball.m_sBallPosRecord.AsSpan(0, ball.m_nBallTraceOffset + 1);
        string digest = Convert.ToHexStringLower(SHA256.HashData(MemoryMarshal.AsBytes(trace)).AsSpan(0, 6));
        Shots.Add((hole, Shots.Count(shot => shot.Hole == hole) + 1, $"{digest} {ball.BallStoppedTerrainType}"));
    }
}
