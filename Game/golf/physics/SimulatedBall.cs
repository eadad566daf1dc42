using System.Numerics;

namespace Plumefrolic;

/// <summary>The current state of the ball during a run, and the ground under it.</summary>
struct SimulatedBall
{
    public Vector3 Position;

    /// <summary>Metres per millisecond.</summary>
    public Vector3 Velocity;
    public Vector3 Acceleration;

    /// <summary>Rpm, about each axis.</summary>
    public Vector3 Spin;
    public BALLSTATE State;
    public BALLEXTRASTATE ExtraState;

    /// <summary>The ball's visible rotation in degrees.</summary>
    public float SpinPitch;
    public Ground Ground;

    /// <summary>Metres to the nearest cup, as the crow flies.</summary>
    public float DistanceToCup;
}
