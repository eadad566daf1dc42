using System.Numerics;

namespace Plumefrolic;

/// <summary>The ball at this moment of a run, and the ground under it.</summary>
struct BallNow
{
    public Vector3 Place;

    /// <summary>Metres per millisecond.</summary>
    public Vector3 Velocity;
    public Vector3 Acceleration;

    /// <summary>Rpm, about each axis.</summary>
    public Vector3 Spin;
    public BALLSTATE State;
    public BALLEXTRASTATE ExtraState;

    /// <summary>How far the ball is seen to have turned, in degrees.</summary>
    public float SpinPitch;
    public Ground Ground;

    /// <summary>Metres to the nearest cup, as the crow flies.</summary>
    public float ToCup;
}
